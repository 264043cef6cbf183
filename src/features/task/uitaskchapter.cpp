/*
 * Shows the two pictures of a chapter and keeps ZQTask busy meanwhile. The row is stored before
 * the drawing, which reads it. However the window closes, onHide stops the timer and ends the busy
 * state.
 */
#include "task/uitaskchapter.h"

#include "core/ZQConfig.h"
#include "task/ZQCsvTaskChapter.h"
#include "task/ZQTask.h"

namespace zq {

void uitaskchapter::show(const ZQCsvTaskChapter* chapter) {
  if (!chapter) return;
  _chapterCsv = chapter;
  showOrRedraw();
}

void uitaskchapter::onShow() {
  ZQTask::Instance().setBusy(true);
  _updateTimer.once(ZQConfig::Instance().fChapterCloseDuration, [this] { SetShow(false); });
  if (!_chapterCsv) return;
  _image_chapter->SetUIImage(_chapterCsv->strChapterImage);
  _image_name->SetUIImage(_chapterCsv->strNameImage);
}

void uitaskchapter::onHide() {
  _updateTimer.stop();
  ZQTask::Instance().setBusy(false, true);
}

}  // namespace zq
