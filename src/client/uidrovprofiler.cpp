/*
 * Lists profiler samples in one of two views, chosen by _iShowSampleID: 0 gives the records,
 * another id the parts of that record. Drilling down sets the id and refreshes; going back and
 * clearing pass through onShow, which returns to the records.
 */
#include "client/uidrovprofiler.h"

#include "common/Format.h"
#include "core/ZQProfiler.h"
#include "ui/listen.h"

namespace zq {

void uidrovprofiler::onShow() {
  _iShowSampleID = 0;
  refresh();
}

void uidrovprofiler::refresh() {
  // A call while the panel is hidden does nothing, since onShow fills the list anyway.
  if (!IsShow()) return;
  _button_close->SetActive(_iShowSampleID == 0);
  _button_back->SetActive(_iShowSampleID != 0);
  if (_iShowSampleID == 0) {
    for (const ZQSample* sample : ZQProfiler::Instance().getSamples()) {
      // A record's time stays hidden unless its duration is above 0; parts show theirs regardless.
      const UIObject button = addItem(*sample, sample->fDuration > 0);
      button->SetActive(sample->getSubSampleCount() > 0);
      bindButton(button, sample->iID, [this](int id) {
        _iShowSampleID = id;
        refresh();
      });
    }
  } else if (const ZQSample* sample = ZQProfiler::Instance().getSample(_iShowSampleID)) {
    for (const ZQSampleBase* part : sample->getSubSamples()) addItem(*part, true)->SetActive(false);
  }
  // Reached on both paths, also when getSample finds nothing and no item was added.
  _uilist_profiler->EndTryAddListItem();
}

UIObject uidrovprofiler::addItem(const ZQSampleBase& sample, bool withTime) {
  const UIObject item = _uilist_profiler->TryAddListItem();
  item->FindChild("text_name")->SetText(sample.strName);
  const UIObject time = item->FindChild("text_time");
  time->SetActive(withTime);
  time->SetText(formatText("%.3f", sample.fDuration));
  return item->FindChild("button_sub");
}

void uidrovprofiler::onbutton_back(const UIObject&) { onShow(); }
void uidrovprofiler::onbutton_clear(const UIObject&) {
  ZQProfiler::Instance().reset();
  onShow();
}
void uidrovprofiler::onbutton_save(const UIObject&) { ZQProfiler::Instance().save(); }

}  // namespace zq
