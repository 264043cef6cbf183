/*
 * Shows what raising one inlaid gem by a level would cost and sends the request when the player
 * agrees. show keeps the gem, part and slot, and refresh draws from the kept gem id. The part's
 * gems may change while the dialog is open, so onbutton_ok compares the slot with the kept id
 * before it asks.
 */
#include "equip/uiequipgemcompose.h"

#include "csvtable/Columns.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

// The rate of this purchase, whatever the settings say for the others.
constexpr int kLockGoldPerGold = 10;

}  // namespace

void uiequipgemcompose::show(int gemId, int part, int slot) {
  _gemId = gemId;
  _part = part;
  _index = slot;
  showOrRedraw();
}

void uiequipgemcompose::refresh() {
  const ZQItem* item = ZQItemManager::Instance().getItem(_gemId);
  if (!IsShow() || !item || !item->gemCsv) return;
  const ZQCsvGem& gem = *item->gemCsv;
  UIManager& ui = UIManager::Instance();
  ui.quickSetItemByItemID(_group_gemold, _gemId, {.countText = "1"});
  ui.quickSetItemByItemID(_group_gemnew, gem.iComposeTarget != 0 ? gem.iComposeTarget : _gemId,
                          {.countText = "1"});
  // A gem without a target has been drawn as its own result. It has no product to price, and the
  // cost below is dereferenced without a check, so the return must stay ahead of it.
  if (gem.iComposeTarget == 0) return;

  const auto [materials, lockGold] = *ZQEquipMain::getGemComposeCost(_gemId);
  _group_costmore->SetActive(materials > 0);
  if (materials > 0) ui.quickSetItemByItemID(_group_fu, gem.iItem, {.needCount = materials});
  _refreshBagGems(gem);
  _refreshPrice(lockGold);
}

void uiequipgemcompose::_refreshBagGems(const ZQCsvGem& inlaid) {
  ZQPackageMain& bag = ZQPackageMain::Instance();
  const std::vector<ItemData> stacks = bag.getGemByType(inlaid.iType);
  for (const ItemData& stack : stacks) {
    const ZQItem* item = ZQItemManager::Instance().getItem(stack);
    // Higher gems of the same type are left out: for an inlaid gem of level 4, levels 1 to 4 are
    // listed.
    if (!item || !item->gemCsv || item->gemCsv->iLevel > inlaid.iLevel) continue;
    UIManager::Instance().quickSetItemByItemID(
        _uilist_gembag->TryAddListItem()->FindChild("group_gemhave"), stack.itemid(),
        {.countText = std::to_string(bag.getItemNumber(stack.itemid()))});
  }
  _uilist_gembag->EndTryAddListItem();
  _text_tips->SetActive(stacks.empty());
}

void uiequipgemcompose::_refreshPrice(int lockGold) {
  const int owned = ZQPackageMain::Instance().getLockGold();
  // Widened before the subtraction so that it can't overflow, and held at 0 when the player owns
  // enough.
  const std::int64_t shortage = std::max<std::int64_t>(std::int64_t{lockGold} - owned, 0);
  _text_need->SetPureText(std::to_string(std::min(lockGold, owned)));
  // Rounds up, so that a started ten costs a whole unit. For a price of 95 with 32 owned, the
  // first text reads 32, the shortage is 63 and this one reads 7; with 100 owned they read 95 and
  // 0.
  _text_have->SetPureText(std::to_string((shortage + kLockGoldPerGold - 1) / kLockGoldPerGold));
}

void uiequipgemcompose::onbutton_ok(const UIObject&) {
  // The request names only the slot: for another gem there, the price shown would not hold.
  const PartInfo* info = ZQEquipMain::Instance().getPartInfo(_part);
  if (!info || entryOf(info->gems, _index) != _gemId) return SetShow(false);
  ZQEquipMain::Instance().reqPartGemLevelUp(_part, _index);
}

}  // namespace zq
