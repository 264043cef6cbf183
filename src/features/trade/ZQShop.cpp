#include "trade/ZQShop.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "common/NotBuilt.h"
#include "item/ZQPackageMain.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "pet/ZQPetManager.h"

void ZQShop::reset() { NOT_BUILT; }
void ZQShop::onShopBuyAckG2C(const ShopBuyAckG2C&) { NOT_BUILT; }
void ZQShop::onPurchaseListAckG2C(const PurchaseListAckG2C&) { NOT_BUILT; }
void ZQShop::onPurchaseBuyAckG2C(const PurchaseBuyAckG2C&) { NOT_BUILT; }

std::int64_t ZQShop::getCurrencyNum(int kind) const {
  const ZQPackageMain& bag = ZQPackageMain::Instance();
  switch (kind) {
    case eVirtualItemType::eVirtualItem_Money:
      return Int64(bag.getMoney()).value();
    case eVirtualItemType::eVirtualItem_Exp:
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
  return ZQActorMain::Instance().getVirtualCoin(kind);
}
