/*
 * Asks the player to confirm raising the weapon effect to a given level and shows the item it
 * takes. The level is kept from show until the confirmation, where it is checked again against the
 * role's present effect.
 */
#include "fashion/uiweaponeffectlevelup.h"

#include "actor/ZQActorMain.h"
#include "fashion/TitleLevel.h"
#include "fashion/ZQCsvHonorarytitle.h"
#include "fashion/ZQHonararyTitle.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQCondition.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {

// Stored first, because onShow reads it.
void uiweaponeffectlevelup::show(int honorID) {
  _honorID = honorID;
  showOrRedraw();
}

void uiweaponeffectlevelup::onShow() {
  const TitleLevel level(_honorID);
  _group_item->SetActive(bool(level));
  if (level)
    UIManager::Instance().quickSetItemByItemID(_group_item, level->iWeaponEffectItemId,
                                               {.needCount = std::int64_t{level->iWeaponEffectItemNum}});
}

void uiweaponeffectlevelup::onEvent(const ZQEvent& event) {
  // Redrawing through onShow updates the owned amount for the same level.
  if (event.eEventConstants == ZQEventConstants::ItemChange && IsShow()) onShow();
}

void uiweaponeffectlevelup::onbutton_confirm(const UIObject&) {
  // The request names no level: for one that was reached meanwhile it would buy the next, at another price.
  const TitleLevel level(_honorID);
  // A level already reached sends nothing and just closes the dialog; lacking items return early
  // and leave it open.
  if (level && _honorID > ZQActorMain::Instance().getHonorWeaponEffectID()) {
    const int owned = ZQPackageMain::Instance().getItemNumber(level->iWeaponEffectItemId);
    if (!ZQCondition::Instance().checkValue(owned, level->iWeaponEffectItemNum))
      return notify("uihonorarytitle_lackitem");
    ZQHonararyTitle::Instance().reqLevelupEffect();
  }
  SetShow(false);
}

}  // namespace zq
