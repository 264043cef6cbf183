/*
 * Lists the rows of one shop, keeps one of them chosen with a count, and sends the purchase. show
 * settles the shop, its rows and the wanted id; refresh finds that id among the rows and passes
 * the row to setChosenItem, which fills the details and starts the count anew. _nChosenShopID is
 * the wanted choice and _csvChosen the row in the details, and refresh compares the two to tell a
 * new choice from an update. A changed count comes back from the stepper through refreshPrice.
 */
#include "trade/uishop.h"

#include "actor/ZQActorMain.h"
#include "core/Calendar.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "league/ZQLeague.h"
#include "trade/FashionTryOn.h"
#include "trade/Price.h"
#include "trade/ZQCsvPurchase.h"
#include "trade/ZQCsvShopcenter.h"
#include "trade/ZQShop.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/uiinputnumber.h"

namespace zq {
namespace {

constexpr int kFashionShop = 12, kLeagueShop = 220;
constexpr int kMostAtOnce = 1000;
enum Refill { Never, Daily, Weekly, Monthly };

// An id without a row yields null, which is dropped along with the rows that the server or the
// league building doesn't allow. Both ends of the level range belong to it: with 10 to 20, levels
// 10 and 20 see the row and 21 doesn't.
std::vector<const ZQCsvShopcenter*> offeredRows(int shopType,
                                                const std::optional<std::vector<int>>& shopIds) {
  const ZQCsvShopcenterManager& table = ZQCsvShopcenterManager::Instance();
  std::vector<const ZQCsvShopcenter*> rows;
  if (shopIds)
    for (const int id : *shopIds) rows.push_back(table.getDataByShopID(id));
  else
    rows = table.getDataListByShopType(shopType);
  const int serverLevel = ZQGameClient::Instance().getServerLevel();
  const int storeLevel = ZQLeague::Instance().getBuild4Level();
  std::erase_if(rows, [&](const ZQCsvShopcenter* row) {
    return !row || serverLevel < row->iServerLevelmin || serverLevel > row->iServerLevelmax ||
           storeLevel < row->iLeagueBuilding4Level;
  });
  return rows;
}

// Each needed row replaces the choice before it, so of several the last in the list is taken.
// Without one it is the first row, and 0 for an empty list.
int firstChoice(const std::vector<const ZQCsvShopcenter*>& rows) {
  int id = rows.empty() ? 0 : rows.front()->iShopID;
  for (const ZQCsvShopcenter* row : rows)
    if (ZQActorMain::Instance().isNeedItem(row->iItem)) id = row->iShopID;
  return id;
}

// No text for a missing row, one without a purchase entry or an unknown refill type; onUpdateTimer
// then hides the line.
std::optional<std::string> refillText(const ZQCsvShopcenter* row) {
  const auto* purchase = row ? ZQCsvPurchaseManager::Instance().getDataBySaleID(row->iPurchaseID) : nullptr;
  if (!purchase) return std::nullopt;
  const double now = serverTime();
  const auto until = [now](double refill) {
    return gameText("uishop_purchase_refresh_lefttime", ZQCommon::getTimeShortStr(refill - now));
  };
  switch (purchase->iRefreshVariableType) {
    case Never:
      return gameText("uishop_purchase_refresh_never");
    case Daily:
      return until(Calendar::nextDailyReset(now));
    case Weekly:
      return until(Calendar::nextWeeklyReset(now));
    case Monthly:
      return gameText("uishop_purchase_refresh_month");
  }
  return std::nullopt;
}

Price priceOf(const ZQCsvShopcenter& row, int count) { return Price::inShop(row.iCurrency, row.iNum, count); }

}  // namespace

void uishop::show(std::optional<int> shopType, const std::optional<std::vector<int>>& shopIds,
                  std::optional<int> chosenId) {
  if (shopType == kLeagueShop && !ZQLeague::Instance().IsInLeague()) return notify("uishop_noleague");
  _shopType = shopType.value_or(0);
  _nChosenShopID = chosenId.value_or(0);
  // Forgetting the old row makes refresh take the choice for a new one, so the count starts over
  // even when the same goods are chosen again.
  _csvChosen = nullptr;
  ZQActorMain& player = ZQActorMain::Instance();
  // The destination is used up here. Left in place, it would override the arguments of the next
  // call too.
  if (player.getDestShopType() != 0) {
    _shopType = player.getDestShopType();
    _nChosenShopID = player.getDestShopID();
    player.setDestShopType(0);
    player.setDestShopID(0);
  }
  _shopCsvList = offeredRows(_shopType, shopIds);
  ZQShop::Instance().reqPurchaseList(_shopType);
  // firstChoice and the rows ask isNeedItem, so the needs are worked out before them.
  player.calcNeedInfo();
  if (_nChosenShopID == 0) _nChosenShopID = firstChoice(_shopCsvList);
  showOrRedraw();
}

void uishop::onInit() {
  Price::listenToPurse(_onPurse);
  onFillRow(_uilist_items, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
}

void uishop::onShow() {
  _updateTimer.repeat(1, [this] { onUpdateTimer(); });
  refresh();
}

void uishop::onHide() {
  _updateTimer.stop();
  _nChosenShopID = 0;
}

void uishop::refresh() {
  if (!IsShow()) return;
  _uilist_items->SetListLoopModeCount(static_cast<int>(_shopCsvList.size()));
  const auto chosen = std::ranges::find(_shopCsvList, _nChosenShopID, &ZQCsvShopcenter::iShopID);
  // The wanted id may have been filtered out or never have been in this shop. The details are then
  // emptied and nothing can be bought.
  if (chosen == _shopCsvList.end()) return setChosenItem(nullptr);
  _uilist_items->SetListReposition(true);
  _uilist_items->SetListItemInMaskCenter(static_cast<int>(chosen - _shopCsvList.begin()));
  if (*chosen != _csvChosen) return setChosenItem(*chosen);
  // The limits may arrive when the player has begun to count.
  nChosenCount.setMax(mostOf(_csvChosen));
  refreshByMsg();
}

void uishop::refreshByMsg() {
  if (!IsShow()) return;
  refreshMyCurrency();
  refreshPrice();
}

// A purchase made elsewhere only asks for the limits again. One made here starts the count over
// for the same row, which refresh alone would not do, and then redraws the rows.
void uishop::showBuySuccess(bool boughtHere) {
  if (!IsShow()) return;
  if (!boughtHere) return ZQShop::Instance().reqPurchaseList(_shopType);
  setChosenItem(_csvChosen);
  refresh();
}

int uishop::leftOf(const ZQCsvShopcenter& row) const {
  return ZQShop::Instance().getItemLeftNum(_shopType, row.iPurchaseID);
}

// A limited row allows what is left of it, so 3 when three are left and 0 when it is sold out. An
// unlimited row, or none, allows kMostAtOnce.
int uishop::mostOf(const ZQCsvShopcenter* row) const {
  return row && row->iLimit != 0 ? leftOf(*row) : kMostAtOnce;
}

void uishop::onLoopSetData(const UIObject& cell, int index) {
  // The list counts from 0 and entryOf from 1. The toggle below gets the same number, index + 1,
  // which onToggleChanged reads back to find the row.
  const ZQCsvShopcenter* row = entryOf(_shopCsvList, index + 1);
  if (!row) return;
  cell->FindChild("image_sex_illegal")
      ->SetActive(_shopType == kFashionShop && FashionTryOn::isItemForOtherSex(row->iItem));
  cell->FindChild("group_animation")->StopAnimation("fx_ui_icon_commonzoom_01", true);
  UIManager::Instance().quickSetItemByItemID(cell->FindChild("group_item"), row->iItem, {.countText = ""});
  cell->FindChild("text_name")->SetPureText(ZQItemManager::Instance().getItemName(row->iItem));
  cell->FindChild("text_money")->SetPureText(std::to_string(row->iNum));
  cell->FindChild("image_money")->SetUIImage(ZQCommon::getCurrencyIcon(row->iCurrency));
  cell->FindChild("group_need")->SetActive(ZQActorMain::Instance().isNeedItem(row->iItem));

  const bool limited = row->iLimit != 0;
  cell->FindChild("group_store")->SetActive(limited);
  cell->FindChild("text_store")->SetPureText(limited ? std::to_string(leftOf(*row)) : "");
  // The count left matters only for limited rows; an unlimited one is never marked as sold out.
  cell->FindChild("group_soldout")->SetActive(limited && leftOf(*row) == 0);

  setChoice(cell->FindChild("toggle_chosen"), row->iShopID == _nChosenShopID, index + 1,
            [this](const UIObject& toggle) { onToggleChanged(toggle); });
}

void uishop::onToggleChanged(const UIObject& toggle) {
  // A toggle that goes off is ignored, as the one that goes on brings the new choice.
  if (!toggle->GetToggleOn()) return;
  const ZQCsvShopcenter* row = entryOf(_shopCsvList, numberOf(toggle));
  if (!row) return;
  _nChosenShopID = row->iShopID;
  setChosenItem(row);
}

// Null stands for no choice: name and tips become empty and the price 0, while the currency icons
// stay as they were.
void uishop::setChosenItem(const ZQCsvShopcenter* row) {
  _csvChosen = row;
  nChosenCount.reset(kMostAtOnce);
  nChosenCount.setMax(mostOf(row));
  const int itemId = row ? row->iItem : 0;
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  UIManager::Instance().quickSetItemByItemID(_group_now_item, itemId);
  _text_now_name->SetPureText(item ? item->itemCsv->strName : "");
  _text_tips->SetText(item ? item->itemCsv->strTips : "");
  if (row)
    for (const UIObject& image : {_image_moneyprice, _image_mymoney})
      image->SetUIImage(ZQCommon::getCurrencyIcon(row->iCurrency));
  // Called directly as well as by the timer, so the refill text fits the new row without waiting
  // for the next tick.
  onUpdateTimer();
  refreshByMsg();
}

void uishop::onUpdateTimer() {
  const auto text = refillText(_csvChosen);
  _text_store->SetActive(text.has_value());
  if (text) _text_store->SetPureText(*text);
}

void uishop::refreshMyCurrency() {
  if (!IsShow()) return;
  _text_mymoneyprice->SetPureText(
      std::to_string(_csvChosen ? ZQShop::Instance().getCurrencyNum(_csvChosen->iCurrency) : 0));
}

void uishop::refreshPrice() {
  _text_chosencount->SetPureText(std::to_string(nChosenCount.count()));
  _text_moneyprice->SetText(_csvChosen ? priceOf(*_csvChosen, nChosenCount.count()).text() : "0");
}

void uishop::onbutton_add(const UIObject&) {
  if (_csvChosen) nChosenCount.add();
}

void uishop::onbutton_sub(const UIObject&) {
  if (_csvChosen) nChosenCount.sub();
}

void uishop::onbutton_num(const UIObject&) {
  if (_csvChosen) nChosenCount.input(EUIInputNumberPos::MallShop);
}

// A count of 0, as for sold out goods, ends here without a word. Clothes for the other sex are
// refused in every shop, not only in the fashion shop whose rows carry the mark.
void uishop::onbutton_buy(const UIObject&) {
  const int count = nChosenCount.count();
  if (!_csvChosen || count == 0) return;
  const ZQCsvShopcenter& row = *_csvChosen;
  const ZQItem* item = ZQItemManager::Instance().getItem(row.iItem);
  if (item && item->isFashion() && FashionTryOn::isItemForOtherSex(row.iItem))
    return notify("uimallshop_sexerror");
  // The price of the whole count has to be covered, not that of a single piece.
  if (!priceOf(row, count).canPay())
    return notify("uishop_not_enough_currency", ZQCommon::getCurrencyText(row.iCurrency));
  // Rows with a purchase id are bought by that id, the same one that leftOf looks up; the others
  // are bought by their shop id.
  if (row.iPurchaseID > 0)
    ZQShop::Instance().reqPurchaseBuy(row.iPurchaseID, count);
  else
    ZQShop::Instance().reqBuy(row.iShopID, count);
}

}  // namespace zq
