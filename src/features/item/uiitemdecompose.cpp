/*
 * Lists the stacks that can be recycled or resolved, lets the player tick them, and sends the
 * ticked ones to ZQRecycle. _listSelectItem holds the ticks, and _ulSelectOnlyID the stack whose
 * details are shown; showYield and showFocus draw from these and must follow a change of them. A
 * change of the bag runs refresh, which drops the ticks and lets the auto rule set its own again,
 * except for stacks in _spared.
 */
#include "item/uiitemdecompose.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "csvtable/ZQCsvConfig.h"
#include "item/ZQCsvItemsplit.h"
#include "item/ZQItem.h"
#include "item/ZQPackageMain.h"
#include "item/ZQRecycle.h"
#include "item/uiiteminfo.h"
#include "network/protocol.enums.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The rule takes all equipment below this quality.
constexpr int kKeptQuality = 4;

ZQPackageMain& bag() { return ZQPackageMain::Instance(); }
UInt64 guidOf(const UIObject& control) { return UInt64(control->GetUserDataUInt64()); }

// Either half is enough: at role level 50 an item with iAutoRecycleLevel 40 matches whatever its
// quality, and equipment of quality 3 matches at any level.
bool matchesAutoRule(const UInt64& guid) {
  const ZQItem* item = bag().getKindByOnlyId(guid);
  return item && (item->itemCsv->iAutoRecycleLevel <= ZQActorMain::Instance().getLevel() ||
                  (item->isEquip() && item->itemCsv->iQuality < kKeptQuality));
}

// Nothing for what is no equipment in the bag.
std::optional<int> equipQuality(const UInt64& guid) {
  const ZQItem* item = bag().getKindByOnlyId(guid);
  return item && item->isEquip() ? std::optional(item->itemCsv->iQuality) : std::nullopt;
}

}  // namespace

void uiitemdecompose::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
}

void uiitemdecompose::onShow() {
  // What was unticked counts only until the window is shown anew; refresh alone keeps it.
  _spared.clear();
  refresh();
}

void uiitemdecompose::refresh() {
  if (!IsShow()) return;
  _listSelectItem.clear();
  _ulSelectOnlyID.reset();
  _toggle_auto->SetToggleOn(ZQRecycle::Instance().bAutoDecompose);
  for (const UInt64& guid : bag().getRecycleItems()) addRow(guid);
  // Leaves out what bCanRecycle marks, so that a stack on both lists doesn't get two rows.
  for (const UInt64& guid : bag().getResolveItems())
    if (!bag().getKindByOnlyId(guid)->itemCsv->bCanRecycle) addRow(guid);
  _uilist_item->EndTryAddListItem();
  showYield();
  showFocus();
}

void uiitemdecompose::addRow(const UInt64& guid) {
  const ItemData stack = bag().getItemByOnlyId(guid);
  const UIObject row = _uilist_item->TryAddListItem();
  // The row carries the guid for applyAutoRule, the button for clicks and the marker.
  row->SetUserDataUInt64(guid.value());
  fillItemCell(row->FindChild("group_item"), stack.itemid(), stack.itemnum());
  const UIObject button = row->FindChild("button_chosen");
  button->SetUserDataUInt64(guid.value());
  onClick(button, [this, button] { onbutton_chosen(button); });
  // Comes before showMarker, which reads the selection. The daily limit may still refuse the
  // stack.
  if (ZQRecycle::Instance().bAutoDecompose && !_spared.contains(guid) && matchesAutoRule(guid)) select(guid);
  showMarker(button);
}

void uiitemdecompose::showMarker(const UIObject& button) {
  button->FindChild("image_equiped")->SetActive(isSelected(guidOf(button)));
}

bool uiitemdecompose::isSelected(const UInt64& guid) const {
  return std::ranges::count(_listSelectItem, guid) > 0;
}

bool uiitemdecompose::checkDailyLimit(const UInt64& guid) const {
  const auto quality = equipQuality(guid);
  const bool purple = quality == EquipQualityType::EquipQuality_Purple;
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // Only purple and orange equipment is limited. What isn't equipment has no quality, equals
  // neither and passes.
  if (!shared || (!purple && quality != EquipQualityType::EquipQuality_Orange)) return true;
  const int limit = purple ? shared->iItemSplitLimit : shared->iItemSplitLimitcheng;
  // Ticked pieces of the same quality count as if already decomposed. With a limit of 10, 7 done
  // today and 2 ticked, 9 is below 10 and one more may be ticked; the next is refused with a
  // notice.
  const std::int64_t selected = std::ranges::count(_listSelectItem, quality, equipQuality);
  if (ZQRecycle::Instance().getDailyLimitNum(*quality) + selected < limit) return true;
  notify(purple ? "uiitemdecompose_daylimit" : "uiitemdecompose_daylimitcheng", limit);
  return false;
}

// May leave the selection as it was when the daily limit is reached, so callers that depend on the
// result must ask isSelected.
void uiitemdecompose::select(const UInt64& guid) {
  if (!checkDailyLimit(guid)) return;
  if (!isSelected(guid)) _listSelectItem.push_back(guid);
  _ulSelectOnlyID = guid;
}

void uiitemdecompose::deselect(const UInt64& guid) {
  std::erase(_listSelectItem, guid);
  // The details fall back to the latest tick that remains: after A, B and C, unticking C shows B.
  _ulSelectOnlyID = _listSelectItem.empty() ? std::nullopt : std::optional(_listSelectItem.back());
}

void uiitemdecompose::onbutton_chosen(const UIObject& button) {
  const UInt64 guid = guidOf(button);
  if (isSelected(guid)) {
    deselect(guid);
    _spared.insert(guid);
  } else {
    select(guid);
    // The limit may have refused the tick, and then the stack stays spared.
    if (isSelected(guid)) _spared.erase(guid);
  }
  showMarker(button);
  showYield();
  showFocus();
}

void uiitemdecompose::showYield() {
  std::int64_t material = 0;
  // Sums equal outputs of different stacks into one cell; the map's order keeps the cells sorted
  // by item id.
  std::map<int, std::int64_t> outputs;
  for (const UInt64& guid : _listSelectItem) {
    const ZQItem* item = bag().getKindByOnlyId(guid);
    if (!item) continue;
    const ZQCsvItem& row = *item->itemCsv;
    const std::int64_t count = bag().getItemByOnlyId(guid).itemnum();
    // Two stacks of 3 and 2 with iRecycleNum 5 make 25. A stack that can also be resolved adds its
    // outputs on top of this.
    material += row.iRecycleNum * count;
    const auto* split =
        row.bCanResolve ? ZQCsvItemsplitManager::Instance().getDataByID(row.iResolveID) : nullptr;
    // entryOf is read from 1 up to the size, and a null split skips the loop.
    for (int n = 1; split && n <= std::ssize(split->listIOutItemID); ++n)
      outputs[entryOf(split->listIOutItemID, n)] += entryOf(split->listIOutItemNum, n) * count;
  }
  _text_recycle->SetPureText(std::to_string(material));
  for (const auto& [itemId, count] : outputs)
    fillItemCell(_uilist_rareitem->TryAddListItem()->FindChild("group_item"), itemId, count);
  _uilist_rareitem->EndTryAddListItem();
}

void uiitemdecompose::showFocus() {
  // Without a focus the zero guid is looked up. Whenever the lookup finds no item, the tips take
  // the place of the details.
  const UInt64 guid = _ulSelectOnlyID.value_or(UInt64::zero);
  const ZQItem* item = bag().getKindByOnlyId(guid);
  _group_iteminfo->SetActive(item);
  _group_tips->SetActive(!item);
  if (!item) return;
  UIManager::Instance().quickSetItemByItemID(
      _group_item, item->itemCsv->iItemID,
      {.countText = std::to_string(bag().getItemByOnlyId(guid).itemnum()),
       .onClick = [this](const UIEvent& event) { onbutton_item(event.control); }});
  _button_item->SetUserDataUInt64(guid.value());
  _text_itemname->SetPureText(item->itemCsv->strName);
  _text_description->SetText(item->itemCsv->strTips);
}

void uiitemdecompose::onbutton_item(const UIObject& button) {
  // Clicks on the item cell come here too, so the guid is read from _button_item, where showFocus
  // puts it, and not from the control clicked.
  UIManager::Instance().showInfo(guidOf(_button_item), button, false, uiiteminfo::ItemWithNoButton);
}

void uiitemdecompose::onbutton_decompose(const UIObject&) {
  if (_listSelectItem.empty()) return notify("uiitemdecompose_noselect");
  // Putting a piece on takes it out of the bag without an event.
  std::vector<UInt64> guids = _listSelectItem;
  // Filters a copy; the ticks themselves stay until a refresh. If nothing is left, no request goes
  // out.
  std::erase_if(guids, [](const UInt64& guid) { return !bag().getItemByOnlyId(guid); });
  // A single stack goes with its full count, while the list request carries guids alone.
  if (guids.size() > 1)
    ZQRecycle::Instance().reqDecomposeItemList(guids);
  else if (guids.size() == 1)
    ZQRecycle::Instance().reqDecomposeItem(guids[0], bag().getItemByOnlyId(guids[0]).itemnum());
}

void uiitemdecompose::ontoggle_auto(const UIObject& toggle) {
  ZQRecycle& recycle = ZQRecycle::Instance();
  // Refresh and applyAutoRule set the toggle from the stored switch; this test keeps that from
  // being sent back to the server.
  if (toggle->GetToggleOn() == recycle.bAutoDecompose) return;
  recycle.bAutoDecompose = toggle->GetToggleOn();
  recycle.reqSetAutoDecomposeItem(recycle.bAutoDecompose);
}

void uiitemdecompose::applyAutoRule() {
  if (!IsShow()) return;
  const bool on = ZQRecycle::Instance().bAutoDecompose;
  _toggle_auto->SetToggleOn(on);
  // Under the changed switch earlier unticks no longer hold back the rule.
  _spared.clear();
  for (int i = 0, rows = _uilist_item->GetListItemCount(); i < rows; ++i) {
    const UIObject row = _uilist_item->GetListItemByIndex(i);
    // Rows outside the rule keep their ticks. Switching off unticks each matching row, even one
    // ticked by hand.
    if (const UInt64 guid = guidOf(row); matchesAutoRule(guid)) {
      if (on)
        select(guid);
      else
        deselect(guid);
    }
    // Read after the change, since select may have refused the row.
    showMarker(row->FindChild("button_chosen"));
  }
  showYield();
  showFocus();
}

}  // namespace zq
