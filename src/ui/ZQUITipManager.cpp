/*
 * Shows the tip of a touched control, found by a key of dialog and control name; before init has
 * run, no control has one.
 */
#include "ui/ZQUITipManager.h"

#include "ui/ZQCsvUitip.h"
#include "ui/uitip.h"

namespace zq {

void ZQUITipManager::init() {
  for (const ZQCsvUitip* row : ZQCsvUitipManager::Instance().getDatas())
    _tips[row->strUIName + "/" + row->strControlName] = row;
}

void ZQUITipManager::onUITouchEvent(const std::string& dialog, const std::string& control) {
  // Controls without a row are passed over in silence.
  if (const auto tip = _tips.find(dialog + "/" + control); tip != _tips.end())
    uitip::Instance().show(tip->second->strTitle, tip->second->strContent);
}

}  // namespace zq
