/*
 * Keeps the guide's step and starts its flight on show; the text is set only if the start
 * succeeds.
 */
#include "equip/uilegendweaponstart.h"

#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"

namespace zq {

void uilegendweaponstart::playFuncOpen(const ZQCsvNovicehelp& step) {
  _csv = &step;
  showOrRedraw();
}

void uilegendweaponstart::onShow() {
  if (_flight.start(_csv, ZQNoviceManager::Instance().uiobjHelp)) _text_leagendweapon->SetText(_csv->strText);
}

}  // namespace zq
