/*
 * Buys some of another player's listing. show keeps a copy of the listing, and the icons, the
 * purse and the cost are drawn from it and follow changes of count and money. onbutton_buy
 * compares the copy with what ZQAuction holds now, then checks the money and sends the request.
 */
#include "trade/uiitembuy.h"

#include "core/ZQCommon.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "network/protocol.enums.h"
#include "trade/MarketCurrency.h"
#include "trade/Price.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {

void uiitembuy::show(const MarketListing& listing) {
  _shown = listing;
  // _shown is set first because the stepper's callback, refreshCost, prices the count from it.
  _count.reset(listing.number);
  showOrRedraw();
}

void uiitembuy::onInit() { Price::listenToPurse(_onPurse); }

void uiitembuy::onShow() {
  UIManager::Instance().quickSetItemByItemID(
      _group_item, _shown.itemid,
      {.countText = std::to_string(_shown.number), .onClick = [](const UIEvent&) {}});
  _text_itemname->SetPureText(ZQItemManager::Instance().getItemName(_shown.itemid));
  for (const UIObject& image : {_image_needmoney, _image_havemoney})
    image->SetUIImage(ZQCommon::getMallCurrencyIcon(MarketCurrency::ofBuyer(_shown.itemid)));
  refreshMyMoney();
  refreshCost();
}

// The currency follows from the item alone; the listing itself names none.
bool uiitembuy::isForGold() const {
  return MarketCurrency::ofBuyer(_shown.itemid) == MallItemCurrencyType::CurrencyType_Gold;
}

// Both the text in refreshCost and the money check in onbutton_buy come through here, so the
// player is tested against the sum he sees.
Price uiitembuy::cost() const {
  return Price::inMall(MarketCurrency::ofBuyer(_shown.itemid),
                       MarketCurrency::buyerPrice(_shown.itemid, _shown.price), _count.count());
}

void uiitembuy::refreshMyMoney() {
  // Money can change while the window is hidden; onShow draws it afresh.
  if (!IsShow()) return;
  const ZQPackageMain& purse = ZQPackageMain::Instance();
  _text_havemoney->SetPureText(isForGold() ? std::to_string(purse.getGold())
                                           : ZQCommon::getMoneyText(purse.getMoney()));
}

void uiitembuy::refreshCost() {
  _text_inputnum->SetPureText(std::to_string(_count.count()));
  _text_needmoney->SetPureText(std::to_string(cost().total()));
}

void uiitembuy::onbutton_reduce(const UIObject&) {
  if (_count.count() > 1) _count.sub();
}

void uiitembuy::onbutton_buy(const UIObject&) {
  if (_count.count() == 0) return;
  // The request names no price: a listing that has changed since is shown anew, not bought.
  const MarketListing* now = ZQAuction::Instance().getListing(_shown.itemid, _shown.id);
  // With 6 asked for, a listing down from 10 to 8 at the same price still goes through, while one
  // down to 5 is shown anew with the count reset.
  if (now && (now->price != _shown.price || now->number < _count.count())) return show(*now);
  // One that isn't listed may be back at another price.
  if (!now) {
    notify("EAuctionSellItemResult_ItemError");
    return SetShow(false);
  }
  if (!cost().canPay()) return notify(isForGold() ? "uiitembuy_notenoughgold" : "uiitembuy_notenoughmoney");
  // If the request reports failure, the window stays open.
  if (ZQAuction::Instance().reqAuctionBuyItem(_shown.id, _count.count())) SetShow(false);
}

}  // namespace zq
