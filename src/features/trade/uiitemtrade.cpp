/*
 * Puts part of a stack on sale at a price based on the market's, remembering the stack by guid and
 * asking the bag for it again on drawing and on sale.
 */
#include "trade/uiitemtrade.h"

#include "item/ZQPackageMain.h"
#include "trade/ZQAuction.h"

namespace zq {
namespace {
constexpr int kMostInOneSale = 255;
}

void uiitemtrade::show(const ItemData& stack) {
  const MarketPrice* market = ZQAuction::Instance().getAuctionPrice(stack.itemid());
  if (!market) return;
  _u64Guid = stack.guid();
  _asking = AskingPrice(*market, AskingPrice::Rounding::WholePercent);
  // A stack of 300 gives 255 here, one of 40 gives 40.
  _nCount.reset(std::min(stack.itemnum(), kMostInOneSale));
  showOrRedraw();
}

void uiitemtrade::onShow() { showGoods(ZQPackageMain::Instance().getItemByOnlyId(_u64Guid)); }

void uiitemtrade::onbutton_shelves(const UIObject&) {
  if (count() == 0) return;
  if (ZQPackageMain::Instance().getItemByOnlyId(_u64Guid).itemnum() < count()) return giveUp();
  if (checkFee() && ZQAuction::Instance().reqAuctionSellItem(_u64Guid, count(), _asking.price()))
    SetShow(false);
}

}  // namespace zq
