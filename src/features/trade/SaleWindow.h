// What the windows for selling and for re-shelving share. Their designs name these controls alike.
#pragma once

#include "core/ZQCommon.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "protocol/item_define.h"
#include "trade/AskingPrice.h"
#include "trade/MarketCurrency.h"
#include "trade/Price.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {

// Derives from the controls of the concrete window, which are reached through `this->` because
// their names depend on the template parameter. The window built on it supplies count() and shares
// _asking. The price texts are written only in refreshPrice(), so a change to either shows after
// that call.
template <class Controls>
class SaleWindow : public Controls {
 protected:
  virtual int count() const = 0;

  void showGoods(const ItemData& goods) {
    _nItemID = goods.itemid();
    // Holds its own copy of the goods, since a click comes long after the reference passed in may
    // have ended.
    const auto showInfo = [goods](const UIEvent& event) {
      UIManager::Instance().showInfoByMsgItem(goods, noRecord, event.control);
    };
    UIManager::Instance().quickSetItemByItemID(
        this->_group_item, _nItemID, {.countText = std::to_string(goods.itemnum()), .onClick = showInfo});
    const ZQItem* item = ZQItemManager::Instance().getItem(_nItemID);
    this->_text_itemname->SetPureText(item ? item->itemCsv->strName : "");
    this->_text_iteminfo->SetText(item ? item->itemCsv->strTips : "");
    // All three amounts are in the seller's currency: the player here is the one who asks the
    // price and pays the fee.
    for (const UIObject& image : {this->_image_money, this->_image_totalmoney, this->_image_poundagemoney})
      image->SetUIImage(ZQCommon::getMallCurrencyIcon(MarketCurrency::ofSeller(_nItemID)));
    refreshPrice();
  }

  void refreshPrice() {
    this->_text_inputnum->SetPureText(std::to_string(count()));
    this->_text_inputprice->SetPureText(std::to_string(_asking.price()));
    this->_text_totalmoney->SetPureText(std::to_string(_asking.total(count())));
    this->_text_poundagemoney->SetPureText(std::to_string(_asking.fee(count())));
    this->_text_recommend->SetText(_asking.differenceText());
  }

  // Tells the player who is short of it.
  bool checkFee() const {
    // Needs showGoods() to have run, since the currency follows from _nItemID. The fee is that of
    // the whole count, not of one unit.
    const bool enough = Price::inMall(MarketCurrency::ofSeller(_nItemID), _asking.fee(count())).canPay();
    if (!enough) notify("uiitemtrade_nofax");
    return enough;
  }

  // For goods that went away while the window stood open.
  void giveUp() {
    notify("EAuctionSellItemResult_ItemError");
    this->SetShow(false);
  }

  AskingPrice _asking;

 private:
  void onbutton_close(const UIObject&) override { this->SetShow(false); }
  void onbutton_inputprice(const UIObject&) override {}
  void onbutton_priceplus(const UIObject&) override { step(1); }
  void onbutton_pricereduce(const UIObject&) override { step(-1); }
  // The texts are rewritten with each step, so that total, fee and recommendation never lag behind
  // the price.
  void step(int direction) {
    _asking.step(direction);
    refreshPrice();
  }

  int _nItemID = 0;
};

}  // namespace zq
