/*
 * Lists the bag's pieces of one item that have skills and hands the chosen one to
 * uiequipchangeskill. showItems keeps the item id that onShow then builds the rows from. A row's
 * button holds a guid, not the record, and the piece is looked up again when it is pressed.
 */
#include "equip/uiequipchangeskillsub.h"

#include "core/ZQGameString.h"
#include "equip/uiequipchangeskill.h"
#include "item/ZQPackageMain.h"
#include "protocol/item_define.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

void fillSkills(const UIObject& list, const ItemData& piece) {
  int position = 0;
  for (const EquipSkill& skill : piece.skill()) {
    const auto* row =
        ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(skill.skillid(), skill.skilllevel());
    // Counts a skill without a table row too, so the numbers follow the order on the piece: if the
    // second has no row, its text is blank and the third still gets 3.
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
    const UIObject row = _uilist_equip->TryAddListItem();
    UIManager::Instance().quickSetItemByItemID(row, _iItemId, {.countText = "1"});
    fillSkills(row->FindChild("uilist_skill"), piece);
    bindButton(row->FindChild("button_choose"), UInt64(piece.guid()),
               [this](const UInt64& guid) { onbutton_choose(guid); });
  }
  _uilist_equip->EndTryAddListItem();
}

void uiequipchangeskillsub::onbutton_choose(const UInt64& guid) {
  const ItemData piece = ZQPackageMain::Instance().getItemByOnlyId(guid);
  // The piece may have left the bag since the list was drawn. The list then stays open and the
  // material on the page is unchanged.
  if (!piece) return;
  uiequipchangeskill::Instance().refreshMaterialEquip(piece);
  SetShow(false);
}

}  // namespace zq
