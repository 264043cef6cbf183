// The role panel, the tabs and the grid.
#include "item/uipackage.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "common/Format.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameManager.h"
#include "csvtable/Columns.h"
#include "equip/ZQEquipMain.h"
#include "fashion/showTitleImage.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "item/uiitemcompose.h"
#include "item/uiitemdecompose.h"
#include "league/ZQLeague.h"
#include "mainscreen/uimainsystembutton.h"
#include "relation/uiupload.h"
#include "shared/ZQGameModule.h"
#include "trade/ZQCsvTradeitem.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

// Of an item's iBagLabel.
constexpr int kNormalLabel = 1, kEquipLabel = 2, kBothLabels = 3;
// Follows the digits 1 to 3 that the filter toggles pass to onFilter.
constexpr int kServerLevelDigit = 4;

ZQPackageMain& bag() { return ZQPackageMain::Instance(); }

// Compares with the piece worn in the same part; an equal score is not better. isEquip comes
// first, so the part is asked only of equipment.
bool isBetterThanWorn(const ZQItem& item, const ItemData& stack) {
  return item.isEquip() &&
         ZQEquipMain::getEquipQuickUseScore(stack) >
             ZQEquipMain::getEquipQuickUseScore(ZQEquipMain::Instance().getEquipInfo(item.getPart()));
}

bool isHot(const ZQItem& item, const ItemData& stack) {
  // Being bound is tested as one bit, so other bits of the status do not matter here.
  if (!item.isCanTrade() || (stack.status() & EItemStatus::ZQ_ITEM_STATE_CANTDEAL)) return false;
  const auto* trade = ZQCsvTradeitemManager::Instance().getDataById(item.itemCsv->iItemID);
  return trade && trade->bHotSale;
}

// The first three marks exclude one another: a wrong profession hides the other two, and a level
// too low hides the better mark. An item with limit 30 seen at level 29 shows as unavailable,
// however good its score. The hot mark depends on none of them.
void showMarks(const UIObject& cell, const ZQItem& item, const ItemData& stack) {
  const bool fits = item.fitsProfession(player().getProfession());
  const bool tooEarly = player().getLevel() < item.itemCsv->iLimitLevel;
  cell->FindChild("image_otherprofession")->SetActive(!fits);
  cell->FindChild("image_unavailable")->SetActive(fits && tooEarly);
  cell->FindChild("image_better")->SetActive(fits && !tooEarly && isBetterThanWorn(item, stack));
  cell->FindChild("image_hot")->SetActive(isHot(item, stack));
}

}  // namespace

void uipackage::show() {
  if (ZQGameModule::Instance().isUnlock(ZQGameModuleID::Package)) showOrRedraw();
}

void uipackage::onInit() {
  bindSlots();
  // The list calls back for each cell it needs, so refreshItems only has to build _showList and
  // set the count.
  onFillRow(_uilist_bag, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ChangeName, _onEvent);
}

void uipackage::onHide() { uimainsystembutton::Instance().refreshSystemButtonSub(); }

void uipackage::onEvent(const ZQEvent&) {
  // The listener is added in onInit, not in onShow, so a new name can arrive while the screen is
  // hidden.
  if (IsShow()) showName();
}

void uipackage::refresh() {
  refreshBase();
  refreshShowContent();
  refreshEquip();
}

void uipackage::showName() { _text_heroname->SetPureText(defuse(player().getName())); }

void uipackage::refreshBase() {
  if (!IsShow()) return;
  const ZQActorMain& role = player();
  _image_herohead->SetUIImage(ZQCommon::getPlayerHeadIcon(role.getProfession(), role.getSex()));
  _text_herolevel->SetPureText(std::to_string(role.getLevel()));
  showName();
  _text_heroid->SetPureText(std::to_string(role.getID()));
  _text_heropro->SetPureText(ZQCommon::getActorProfessionText(role.getProfession()));

  const int faction = role.getFactionID();
  // Both 0 and EFaction_PlayerNone mean no faction; the icon is fetched only for a real one.
  const bool inFaction = faction != 0 && faction != EFactionID::EFaction_PlayerNone;
  _image_faction->SetActive(inFaction);
  if (inFaction) _image_faction->SetUIImage(ZQCommon::getFactionIcon(faction));
  _text_factionname->SetPureText(inFaction ? ZQCommon::getFactionText(faction) : "");
  const bool inLeague = ZQLeague::Instance().IsInLeague();
  _text_guildname->SetActive(inLeague);
  _text_guildname->SetPureText(inLeague ? defuse(role.getLeagueName()) : "");

  const Int64 exp = role.getExp(), maxExp = role.getMaxExp();
  // Experience of 120 out of 100 still gives a full bar of 1.0, while the text below shows both
  // numbers as they are.
  _slider_exp->SetSliderValue(std::clamp(maxExp.getPercent(exp), 0.0, 1.0));
  _text_exp->SetPureText(exp.toString() + "/" + maxExp.toString());
  _text_gold->SetPureText(std::to_string(bag().getGold()));
  _text_bondgold->SetPureText(ZQCommon::getMoneyText(bag().getLockGold()));
  _text_money->SetPureText(ZQCommon::getMoneyText(bag().getMoney()));
  _text_battlepoint->SetPureText(std::to_string(role.getFightPower()));
  _text_killpoint->SetPureText(std::to_string(ZQArena::Instance().nArenaFeat));
  _text_popularity->SetPureText(std::to_string(role.getPopularity()));
  _text_generous->SetPureText(std::to_string(role.getGenerous()));

  showTitleImage(_image_honorarytitle, role.getHonorID());
}

void uipackage::refreshShowContent() {
  _group_bag->SetActive(_toggle_package->GetToggleOn());
  _group_attribute->SetActive(_toggle_attribute->GetToggleOn());
  _group_token->SetActive(_toggle_token->GetToggleOn());
  // All three are called, but each tests its own toggle, so a hidden page is not filled.
  refreshItems();
  refreshAttr();
  refreshCurrency();
}

void uipackage::refreshItems() {
  if (!IsShow() || !_toggle_package->GetToggleOn()) return;
  // With neither toggle on the label is 0 and the filter lets every label pass. Under the
  // equipment toggle rows with label 2 or 3 pass and rows with label 1 drop out.
  const int label = _toggle_normal->GetToggleOn()  ? kNormalLabel
                    : _toggle_equip->GetToggleOn() ? kEquipLabel
                                                   : 0;
  bool poorEquipment = false;
  _showList.clear();
  for (const ItemData& stack : bag().getItemList()) {
    const ZQItem* item = ZQItemManager::Instance().getItem(stack);
    if (!item) continue;
    const ZQCsvItem& row = *item->itemCsv;
    // Tested before the filter, so the hint looks at the whole bag and does not change with the
    // toggle.
    if (item->isEquip() && row.iQuality <= EquipQualityType::EquipQuality_Green) poorEquipment = true;
    if (label == 0 || row.iBagLabel == label || row.iBagLabel == kBothLabels)
      _showList.push_back(stack.guid());
  }
  // The grid has at least MaxPackSize_Player cells, and those beyond the stacks are drawn by
  // showEmptyPlace. If that size were 100, 30 stacks would leave 70 such cells.
  _uilist_bag->SetListLoopModeCount(
      std::max(static_cast<int>(_showList.size()), ZQConstants::MaxPackSize_Player));
  // Taken from the bag and not from _showList, so the filter does not alter it.
  _text_bagcount->SetPureText(
      formatText("%d/%d", bag().getTotalItemCount(), EBagItemMaxCount::ZQ_BG_ITEM_INIT_NUM));
  _group_kuang->SetActive(poorEquipment);
}

void uipackage::refreshItemsByRecycle() {
  if (!IsShow() || !_toggle_package->GetToggleOn()) return;
  refreshItems();
  // Must follow refreshItems, which gives the list its new count.
  _uilist_bag->SetListItemInMaskCenter(1);
}

std::optional<int> uipackage::findListLoopIndexByID(const UIObject&, int itemId) {
  if (!IsShow()) return std::nullopt;
  // Searches only what passes the filter; when several stacks hold the item, the first one counts.
  for (int i = 0; i < std::ssize(_showList); ++i)
    if (bag().getItemByOnlyId(_showList[i]).itemid() == itemId) return i + 1;
  return std::nullopt;
}

void uipackage::onLoopSetData(const UIObject& cell, int index) {
  if (!IsShow()) return;
  // The list counts cells from 0, entryOf and the stored positions from 1. A position past the end
  // of _showList finds no item and is drawn as an empty place.
  const int position = index + 1;
  const ItemData stack = bag().getItemByOnlyId(entryOf(_showList, position));
  const ZQItem* item = ZQItemManager::Instance().getItem(stack);
  if (!item) return showEmptyPlace(cell, position);
  // A stack of one shows no number, a stack of two shows "2". The position travels as user data,
  // and onbutton_item reads it back to find the guid in _showList; the cell itself carries the
  // item id.
  UIManager::Instance().quickSetItemByItemID(
      cell, stack.itemid(),
      {.countText = stack.itemnum() > 1 ? std::to_string(stack.itemnum()) : "",
       .onClick = [this](const UIEvent& event) { onbutton_item(event.control); },
       .userData = position,
       .inBag = true});
  cell->SetUserDataNumber(stack.itemid());
  showMarks(cell, *item, stack);
}

void uipackage::showEmptyPlace(const UIObject& cell, int position) {
  // With a capacity of 50, place 50 is open and place 51 shows the lock. An open place has no icon
  // at all.
  const bool locked = position > bag().getPackCapacity();
  const UIObject icon = cell->FindChild("image_icon");
  icon->SetActive(locked);
  if (locked) icon->SetUIImage(std::string(ZQCommon::PackageLockIcon));
  // The cell may have shown an item a moment ago.
  for (const char* mark :
       {"image_qualitybg", "image_specialsign", "image_unavailable", "image_otherprofession", "image_better",
        "text_level", "image_hot", "image_sequence", "image_smallicon", "group_effect_yongheng", "text_name",
        "text_partner", "button_source"})
    cell->FindChild(mark)->SetActive(false);
  cell->FindChild("text_num")->SetPureText("");
  // Keeps a click on an empty place from reaching the handler of the item shown here before.
  cell->FindChild("button_item")->SetEnabled(false);
  cell->SetUserDataNumber(0);
}

void uipackage::onbutton_item(const UIObject& button) {
  UIManager::Instance().showInfo(entryOf(_showList, numberOf(button)), button);
}

void uipackage::onFilter(const UIObject& toggle, int digit) {
  // Only the toggle that went on acts, so a switch from one filter to another redraws once and
  // passes on one digit.
  if (!toggle->GetToggleOn()) return;
  refreshItems();
  ZQGameManager::Instance().addDebugPassword(digit);
}

void uipackage::onbutton_serverlevel(const UIObject&) {
  ZQGameManager::Instance().reqServerLevel();
  ZQGameManager::Instance().addDebugPassword(kServerLevelDigit);
}

void uipackage::onbutton_sort(const UIObject&) {
  bag().sort();
  // _showList follows the order of the bag, so it has to be rebuilt after the sort.
  refreshItems();
}

void uipackage::onbutton_compose(const UIObject&) { uiitemcompose::Instance().SetShow(true); }
void uipackage::onbutton_recovery(const UIObject&) { uiitemdecompose::Instance().SetShow(true); }
// Asks only for the cost; a changed name reaches this screen through onEvent.
void uipackage::onbutton_changename(const UIObject&) { player().reqRenameCost(); }
void uipackage::onbutton_upload(const UIObject&) { uiupload::Instance().SetShow(true); }

}  // namespace zq
