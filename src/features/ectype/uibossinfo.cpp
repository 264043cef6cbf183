/*
 * Fills the card from its table row and, if given a time, closes it by a timer.
 */
#include "ectype/uibossinfo.h"

#include "ectype/ZQCsvWarninginfo.h"
#include "ui/UIManager.h"

namespace zq {

void uibossinfo::show(int index, std::optional<double> seconds) {
  if (!ZQCsvWarninginfoManager::Instance().getDataByIndex(index)) return;
  _nCsvid = index;
  _fShowTime = seconds;
  showOrRedraw();
}

void uibossinfo::onShow() {
  const auto* row = ZQCsvWarninginfoManager::Instance().getDataByIndex(_nCsvid);
  if (!row) return;
  _text_prename->SetText(row->strPreName);
  _text_name->SetText(row->strName);
  _text_title->SetText(row->strTitle);
  _text_pref->SetText(row->strPref);
  _text_power->SetPureText(std::to_string(row->iPower));
  // A redraw may find the former card's countdown still running, which would close the new card
  // too early.
  _timer.stop();
  if (_fShowTime) _timer.once(*_fShowTime, [this] { UIManager::Instance().onDlgClose(*this); });
}

}  // namespace zq
