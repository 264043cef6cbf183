/*
 * Puts one of the player's own sales back on the market at the asking price, or withdraws it. Only
 * the sale's id is kept, and every step looks the sale up again, so one that has gone by then
 * leads to no request.
 */
#include "trade/uioutofshelf.h"

#include "trade/ZQAuction.h"

namespace zq {

void uioutofshelf::show(const MarketSale& sale) {
  const MarketPrice* market = ZQAuction::Instance().getAuctionPrice(sale.itemdata.itemid());
  if (!market) return;
  _nSaleID = sale.id;
  _asking = AskingPrice(*market, AskingPrice::Rounding::Exact);
  showOrRedraw();
}

void uioutofshelf::onShow() {
  const MarketSale* sale = ZQAuction::Instance().getSale(_nSaleID);
  if (!sale) return;
  _nCount = sale->itemdata.itemnum();
  showGoods(sale->itemdata);
}

void uioutofshelf::onbutton_reshelves(const UIObject&) {
  const MarketSale* sale = ZQAuction::Instance().getSale(_nSaleID);
  if (!sale) return giveUp();
  if (!sale->isExpired()) return notify("uitrade_resell_time_limit");
  // The fee is checked before anything is sent, and the window stays open when the request isn't
  // made.
  if (checkFee() && ZQAuction::Instance().reqAuctionReSellItem(_nSaleID, sale->itemdata.guid(),
                                                               sale->itemdata.itemid(), _asking.price()))
    SetShow(false);
}

void uioutofshelf::onbutton_outofshelf(const UIObject&) {
  if (!ZQAuction::Instance().getSale(_nSaleID)) return giveUp();
  if (ZQAuction::Instance().reqAuctionCancelSellItem(_nSaleID)) SetShow(false);
}

}  // namespace zq
