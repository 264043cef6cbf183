#include "equip/uiequipchangeskillsub.h"

#include "core/ZQGameString.h"
#include "equip/uiequipchangeskill.h"
#include "item/ZQPackageMain.h"
#include "protocol/item_define.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

void fillSkills(const UIObject& list, const ItemData& piece) {
  int position = 0;
  for (const EquipSkill& skill : piece.skill()) {
    const auto* row =
        ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(skill.skillid(), skill.skilllevel());
    ++position;
    list->TryAddListItem()
        ->FindChild("text_skillname")
        ->SetText(row ? gameText("EquipTransfer_SubSkillName", position, row->strName) : "");
  }
  list->EndTryAddListItem();
}

}  // namespace

void uiequipchangeskillsub::showItems(int itemId) {
  if (itemId == 0) return;
  _iItemId = itemId;
  showOrRedraw();
}

void uiequipchangeskillsub::onShow() {
  for (const ItemData& piece : ZQPackageMain::Instance().getItemsByItemID(_iItemId)) {
    if (piece.skill().empty()) continue;
    const UIObject row = _uilist_equip->TryAddListItem(), choose = row->FindChild("button_choose");
    UIManager::Instance().quickSetItemByItemID(row, _iItemId, {.countText = "1"});
    fillSkills(row->FindChild("uilist_skill"), piece);
    choose->SetUserDataUInt64(piece.guid().bits());
    choose->RegListener(UIConstants::EVENT_ButtonClick,
                        [this](const UIEvent& event) { onbutton_choose(event.control); });
  }
  _uilist_equip->EndTryAddListItem();
}

void uiequipchangeskillsub::onbutton_choose(const UIObject& button) {
  const ItemData piece = ZQPackageMain::Instance().getItemByOnlyId(UInt64(button->GetUserDataUInt64()));
  if (!piece) return;
  uiequipchangeskill::Instance().refreshMaterialEquip(piece);
  SetShow(false);
}

}  // namespace zq
