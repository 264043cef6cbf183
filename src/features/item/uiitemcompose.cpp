/*
 * Lists the bag's items that are material for a recipe, shows product and cost of the selected
 * one, and asks the bag to make it. Each change of the bag runs refresh, which rebuilds the list
 * through tryItem; the first suitable row, or the row selected before, goes to select. That stores
 * the recipe and the highest count, which the two buttons hand on to compose.
 */
#include "item/uiitemcompose.h"

#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "item/ZQCsvItemcompose.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQCondition.h"
#include "ui/Amounts.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

ZQPackageMain& bag() { return ZQPackageMain::Instance(); }

// Null unless the item is the material of a recipe.
const ZQCsvItemcompose* recipeOf(int itemId) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  if (!item || item->itemCsv->iRecipe <= 0) return nullptr;
  const auto* recipe = ZQCsvItemcomposeManager::Instance().getDataByID(item->itemCsv->iRecipe);
  // A recipe without materials counts as none, so that callers can read its first entry.
  return recipe && !recipe->listINeedItems.empty() ? recipe : nullptr;
}

void emptyCell(const UIObject& cell) {
  for (const char* child : {"image_icon", "text_num", "text_level"}) cell->FindChild(child)->SetActive(false);
  const UIObject background = cell->FindChild("image_qualitybg");
  background->SetActive(true);
  background->SetUIImage(ZQCommon::getQualityIcon(1));
}

}  // namespace

void uiitemcompose::show(int itemId) {
  _iShowItemID = itemId;
  showOrRedraw();
}

void uiitemcompose::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
}

void uiitemcompose::onShow() {
  _iSelectItemID = 0;
  refresh();
}

void uiitemcompose::refresh() {
  if (!IsShow()) return;
  // If no row gets selected below, these values make compose refuse.
  _iSelectRecipeID = _iProductCount = -1;
  _dicAddItem.clear();
  // The selected material is used up, so the first row listed takes its place. While _lateTouch
  // expects a touch, compose does nothing, and a press meant for the old material doesn't spend
  // the new one.
  if (_iSelectItemID > 0 && bag().getItemNumber(_iSelectItemID) == 0) {
    _iSelectItemID = -1;
    _lateTouch.expect();
  }

  std::vector<int> held;
  for (const ItemData& stack : bag().getItemList()) held.push_back(stack.itemid());
  // Sorting by item id keeps the rows in the same order however the stacks lie in the bag.
  std::ranges::sort(held);
  tryItem(_iShowItemID);
  for (const int itemId : held) tryItem(itemId);
  _uilist_item->EndTryAddListItem();

  _group_nothing->SetActive(_dicAddItem.empty());
  if (_dicAddItem.empty()) {
    emptyCell(_group_mat);
    emptyCell(_group_outcome);
  }
  _text_money->SetPureText(ZQCommon::getMoneyText(bag().getMoney()));
}

void uiitemcompose::tryItem(int itemId) {
  const int owned = bag().getItemNumber(itemId);
  // The insert comes last, so the set holds just the items that got a row. It drops further stacks
  // of the same item and the shown item's second turn, and tells refresh whether the list is
  // empty.
  if (owned == 0 || !recipeOf(itemId) || !_dicAddItem.insert(itemId).second) return;
  const UIObject row = _uilist_item->TryAddListItem();
  fillItemCell(row->FindChild("group_item"), itemId, owned);
  row->FindChild("text_name")->SetPureText(ZQItemManager::Instance().getItemName(itemId));
  const UIObject toggle = row->FindChild("toggle_chosen");
  bindToggle(toggle, itemId, [this](int chosen) {
    // Choosing another material is a deliberate touch, so composing is open again.
    if (chosen != _iSelectItemID) _lateTouch.clear();
    select(chosen);
  });
  // With nothing selected, the first row matches; select then stores its id, and later rows no
  // longer match. Selecting before the toggle is set means that its callback finds the same id and
  // leaves _lateTouch alone.
  const bool selected = _iSelectItemID <= 0 || _iSelectItemID == itemId;
  if (selected) select(itemId);
  toggle->SetToggleOn(selected);
}

void uiitemcompose::select(int itemId) {
  const ZQCsvItemcompose* recipe = recipeOf(itemId);
  if (!recipe) return;
  _iSelectItemID = itemId;
  _iSelectRecipeID = recipe->iID;

  const int owned = bag().getItemNumber(itemId), needed = entryOf(recipe->listINeedItemCounts, 1);
  UIManager::Instance().quickSetItemByItemID(
      _group_mat, itemId, {.countText = ownedOfNeeded(owned, needed, ShortColor::RedOrWhite)});
  fillItemCell(_group_outcome, recipe->iProduct, 1);
  _text_cost->SetPureText(recipe->n64NeedMoney.toString());

  // The scarcer of material and money decides: 17 owned at 5 each allow 3, but 500 money at a
  // price of 200 allows 2. A need of 0 is taken as 1, and a price of 0 sets no limit, so neither
  // divides by zero.
  std::uint64_t times = owned / std::max(needed, 1);
  if (const std::uint64_t price = recipe->n64NeedMoney.value())
    times = std::min(times, bag().getMoney().value() / price);
  // At least once, so that the button tells what is short.
  _iProductCount = std::max(static_cast<int>(times), 1);
}

void uiitemcompose::compose(int times) {
  const auto* recipe = ZQCsvItemcomposeManager::Instance().getDataByID(_iSelectRecipeID);
  // Stops the unset -1 values as well as presses that come too late.
  if (_iSelectRecipeID <= 0 || !recipe || times <= 0 || _lateTouch.isExpected()) return;
  const ZQCondition& condition = ZQCondition::Instance();
  if (!condition.checkMoney(UInt64(recipe->n64NeedMoney.value() * times)))
    return notify("uiitemcompose_lackmoney");
  const double owned = bag().getItemNumber(entryOf(recipe->listINeedItems, 1));
  // As doubles, need times count can't overflow an int.
  const double neededEach = entryOf(recipe->listINeedItemCounts, 1);
  if (!condition.checkValue(owned, neededEach * times)) return notify("uiitemcompose_lackmat");
  bag().reqSynthetiseItem(_iSelectRecipeID, times);
}

}  // namespace zq
