/*
 * Sends purchases to the server, keeps how many of each limited one are left, by shop type and
 * purchase id, and tells how much the player owns of a currency. A limited purchase leaves a note
 * until its answer comes; book() then lowers the limits here and in ZQMall, so that shop and mall
 * show the new numbers without asking again. A plain purchase through reqBuy() leaves no note, and
 * its answer only redraws the windows.
 */
#include "trade/ZQShop.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "common/Log.h"
#include "item/ZQPackageMain.h"
#include "item/uipackage.h"
#include "item/uiproduce.h"
#include "league/ZQLeague.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "pet/ZQPetManager.h"
#include "protocol/mall_protocol.h"
#include "relation/uiaskformarriage.h"
#include "trade/ZQMall.h"
#include "trade/uimallshop.h"
#include "trade/uishop.h"
#include "ui/notify.h"

namespace zq {

void ZQShop::reqPurchaseList(int shopType) {
  PurchaseListReqC2G req;
  req.set_shoptype(shopType);
  send(req);
}

void ZQShop::reqBuy(int shopId, int count) {
  ShopBuyReqC2G req;
  req.set_shopid(shopId);
  req.set_count(count);
  send(req);
}

void ZQShop::reqPurchaseBuy(int purchaseId, int count, const MallGoods* fromMall) {
  PurchaseBuyReqC2G req;
  req.set_purchaseid(purchaseId);
  req.set_count(count);
  Purchase purchase{.purchaseid = purchaseId, .count = count};
  // Copies the ids instead of keeping the pointer, since the goods may be gone when the answer
  // arrives. A mallid that is set also marks the purchase as one from the mall.
  if (fromMall) {
    purchase.mallid = fromMall->mallid;
    purchase.mallItem = fromMall->itemid;
  }
  _purchases.add(send(req), purchase);
}

// Gives 0 for what isn't known, so a shop whose list hasn't arrived looks the same as one that is
// sold out.
int ZQShop::getItemLeftNum(int shopType, int purchaseId) const {
  const auto limits = _dicShopLimitItem.find(shopType);
  if (limits == _dicShopLimitItem.end()) return 0;
  const auto limit = limits->second.find(purchaseId);
  return limit == limits->second.end() ? 0 : limit->second;
}

std::int64_t ZQShop::getCurrencyNum(int kind) const {
  const ZQPackageMain& bag = ZQPackageMain::Instance();
  switch (kind) {
    case eVirtualItemType::eVirtualItem_Money:
      return Int64(bag.getMoney()).value();
    case eVirtualItemType::eVirtualItem_Exp:
      // Without this case, experience would be looked up among the virtual coins below.
      return 0;
    case eVirtualItemType::eVirtualItem_Diamon:
      return bag.getLockGold();
    case eVirtualItemType::eVirtualItem_Gold:
      return bag.getGold();
    case eVirtualItemType::eVirtualItem_LuckScore:
      return ZQPetManager::Instance().getSmashEggScore();
    case eVirtualItemType::eVirtualItem_PvpPoint:
      return ZQArena::Instance().nArenaFeat;
    case eVirtualItemType::eVirtualItem_LeagueOffer:
      return ZQLeague::Instance().getOffer();
    case eVirtualItemType::eVirtualItem_FactionCoin:
      return ZQActorMain::Instance().getFactionCoin();
  }
  // A kind without a case above is taken for a virtual coin of the player.
  return ZQActorMain::Instance().getVirtualCoin(kind);
}

void ZQShop::onCurrencyChange() {
  uipackage::Instance().refreshBase();
  uipackage::Instance().refreshCurrency();
  uiproduce::Instance().refreshLeague();
  uishop::Instance().refreshByMsg();
}

void ZQShop::onShopBuyAckG2C(const ShopBuyAckG2C& msg) {
  print("onShopBuyAckG2C");
  if (refused(msg.errorcode())) return;
  uishop::Instance().refreshByMsg();
  uimallshop::Instance().refresh();
  uiaskformarriage::Instance().refreshGift();
}

void ZQShop::onPurchaseListAckG2C(const PurchaseListAckG2C& msg) {
  print("onPurchaseListAckG2C");
  std::map<int, int>& limits = _dicShopLimitItem[msg.shoptype()];
  limits.clear();
  // Only the limits of this shop type were cleared. If the list names a purchase id twice, the
  // first number counts, and a negative one becomes 0.
  for (const PurchaseItem& limit : msg.purchaselist())
    limits.emplace(limit.purchaseid(), std::max(limit.validnum(), 0));
  uimallshop::Instance().refresh();
  uishop::Instance().refresh();
}

void ZQShop::onPurchaseBuyAckG2C(const PurchaseBuyAckG2C& msg) {
  // Taken before the refusal is looked at, so that a refused purchase doesn't leave its note to be
  // booked with a later answer.
  const auto purchase = _purchases.take();
  if (refused(msg.errorcode())) return;
  if (purchase) book(*purchase);
  // True only for a noted purchase from outside the mall. For one from the mall, book() has
  // already shown the success there; without a note, the argument is false.
  uishop::Instance().showBuySuccess(purchase && !purchase->mallid);
}

void ZQShop::book(const Purchase& purchase) {
  // The note names no shop type, so the limit is lowered wherever the purchase id occurs. With 3
  // left, buying 5 gives 0.
  for (auto& [shopType, limits] : _dicShopLimitItem)
    if (const auto limit = limits.find(purchase.purchaseid); limit != limits.end())
      limit->second = std::max(limit->second - purchase.count, 0);
  // Comes before refreshList(), so that the list is drawn with the lowered numbers. For a purchase
  // from a shop the mallid is empty, and the mall's goods are lowered from their own numbers.
  ZQMall::Instance().lowerLimit(purchase.purchaseid, purchase.count, purchase.mallid);
  uimallshop& mall = uimallshop::Instance();
  mall.refreshList();
  if (purchase.mallid) mall.showBuySuccess(purchase.mallItem, purchase.count);
}

}  // namespace zq
