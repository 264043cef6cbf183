/*
 * Shows the bonus of the master level reached for one kind, strengthen or gem, and the progress
 * towards the next. show() stores its arguments before it calls showOrRedraw(), because onShow()
 * reads them from the fields.
 */
#include "equip/uiequipmaster.h"

#include "core/ZQGameString.h"
#include "equip/ZQEquipMain.h"

namespace zq {

void uiequipmaster::show(ShowType type, bool byPackage) {
  _type = type;
  _bShowByPackage = byPackage;
  showOrRedraw();
}

void uiequipmaster::onShow() {
  if (_bShowByPackage) _group_master->SetPos(0, 0);
  const int level = MasterLevel::reached(_type);
  // Before the first level, a look at it.
  if (const auto shown = MasterLevel::find(_type, std::max(level, 1))) shown->fillList(_uilist_pro);
  // No row above the reached level means the top: the top group then takes the place of the next
  // one, and the unlock text is left alone.
  const auto next = MasterLevel::find(_type, level + 1);
  _group_next->SetActive(next.has_value());
  _group_top->SetActive(!next);

  const ZQEquipMain& equipment = ZQEquipMain::Instance();
  if (_type == ShowType::Strengthen) {
    _text_title->SetPureText(level == 0 ? gameText("uiequipmaster_strengthenlevel0")
                                        : gameText("uiequipmaster_strengthenlevel", level));
    // Progress, goal and level, in that order: with 6 parts at level 10 where 8 are needed, the
    // text gets 6, 8 and 10.
    if (next)
      _text_unlock->SetText(gameText("uiequipmaster_nextstrengthenlevel",
                                     equipment.countParts(&PartInfo::strengthen, next->needLevel),
                                     next->needPartCount, next->needLevel));
  } else if (_type == ShowType::Gem) {
    _text_title->SetPureText(level == 0 ? gameText("uiequipmaster_gemlevel0")
                                        : gameText("uiequipmaster_gemlevel", level));
    if (next)
      _text_unlock->SetText(
          gameText("uiequipmaster_nextgemlevel", equipment.getTotalGemScore(), next->needScore));
  }
}

}  // namespace zq
