/*
 * Sells goods from the mall's fixed offers and from the shops' table. The requests for either end
 * in the same sell(), which checks the room, takes the price and gives the item. Goods with a
 * purchase id are limited: they are refused by the plain buying requests and go through
 * buyLimited(), and the count in left falls only once the sale is done. serve() has to stock the
 * goods before the first list is asked for.
 */
#include "sample/servers/SampleMall.h"

#include "core/ZQConstants.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "network/protocol.enums.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleLeague.h"
#include "sample/servers/SamplePurse.h"
#include "trade/ZQCsvShopcenter.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleMall>("mall");

constexpr int kGoldMall = 1, kLockGoldMall = 2;
constexpr int kPouchOfLockGold = 314;

struct Offer {
  int id, mainType, subType, item, price;
  // The rebate is the percentage of the old price that is still paid, so 100 means no reduction. A
  // purchase id of 0 means that the offer has no limit.
  int rebate = 100, purchaseId = 0;
  const char* fashion = "";
};
constexpr Offer kOffers[] = {
    {11, kGoldMall, 1, 2001, 1},
    {12, kGoldMall, 1, 103, 2},
    {21, kGoldMall, 2, 312, 8, 80},
    {22, kGoldMall, 2, 301, 15, 50, 4},
    {2, kGoldMall, 3, kPouchOfLockGold, 1},
    {1, kGoldMall, 3, 311, 5},
    {41, kGoldMall, 4, 4103, 18, 100, 0, "1103"},
    {42, kGoldMall, 4, 4203, 18, 100, 0, "2103"},
    {51, kLockGoldMall, 1, 2002, 12, 100, 3},
    {52, kLockGoldMall, 1, 313, 5},
};

int codeOf(bool done) { return done ? ESysErrorType::ESuccess : SampleItems::kRefused; }

bool sell(int item, int count, SampleCost unit, int reason) {
  SampleRole& role = SampleRole::Instance();
  // Turns away zero and negative counts before a price is worked out; a negative one would make
  // the price negative as well.
  if (count <= 0 || !SampleItems::Instance().hasRoomFor(item)) return false;
  const std::int64_t price = unit.count * count;
  // League offer is kept by the league and not by the role, so it has its own check and is
  // deducted as a negative gain.
  if (unit.item == ZQConstants::LeagueOfferItemID) {
    if (SampleLeague::Instance().offer() < price) return false;
    SampleLeague::Instance().addOffer(static_cast<int>(-price));
  } else if (!role.pay({{unit.item, price}}, reason)) {
    return false;
  }
  role.give(item, count, reason);
  return true;
}

bool sell(const MallItem& goods, int count) {
  const bool forGold = goods.maintype() == kGoldMall;
  // Goods for lock gold call exchangeUpTo() with the whole price before the payment is tried: 36
  // for three of offer 51 at 12 each.
  if (!forGold) exchangeUpTo(std::int64_t{goods.price()} * count);
  const int currency = forGold ? ZQConstants::GoldItemID : ZQConstants::LockGoldItemID;
  return sell(goods.itemid(), count, {currency, goods.price()}, EItemChange::EItemChange_Mall);
}

bool sell(const ZQCsvShopcenter& row, int count) {
  return sell(row.iItem, count, {row.iCurrency, row.iNum}, EItemChange::EItemChange_Shop);
}

}  // namespace

void SampleMall::serve() {
  stock();
  SampleItems::Instance().contents[kPouchOfLockGold] = {ZQConstants::LockGoldItemID, 10};
  on([this](const MallGetListReqC2G& req) {
    MallGetListAckG2C ack;
    // By reference, since the count left and the description are written into the stocked goods
    // themselves before they are copied to the list.
    for (MallItem& one : goods) {
      if (one.maintype() != req.maintype()) continue;
      // Unlimited goods look up id 0, which the map then creates with 0. It has to stay 0, as
      // buyLimited() would otherwise match id 0 with the first unlimited offer.
      one.set_validnum(left[one.purchaseid()]);
      if (const ZQItem* item = ZQItemManager::Instance().getItem(one.itemid()))
        one.set_description(item->itemCsv->strTips);
      ack.add_mallitemlist(one);
    }
    send(ack);
  });
  on([this](const MallBuyReqC2G& req) {
    const auto one = std::ranges::find(goods, req.mallid(), &MallItem::mallid);
    MallBuyAckG2C ack;
    // sell() stands last because it takes the money: the goods have to exist and be unlimited
    // first.
    ack.set_errorcode(codeOf(one != goods.end() && one->purchaseid() == 0 && sell(*one, req.count())));
    send(ack);
  });
  on([](const ShopBuyReqC2G& req) {
    const auto* row = ZQCsvShopcenterManager::Instance().getDataByShopID(req.shopid());
    ShopBuyAckG2C ack;
    ack.set_errorcode(codeOf(row && row->iPurchaseID == 0 && sell(*row, req.count())));
    send(ack);
  });
  on([this](const PurchaseListReqC2G& req) {
    PurchaseListAckG2C ack;
    ack.set_shoptype(req.shoptype());
    for (const ZQCsvShopcenter* row :
         ZQCsvShopcenterManager::Instance().getDataListByShopType(req.shoptype())) {
      if (row->iPurchaseID == 0) continue;
      PurchaseItem limit = ack.add_purchaselist();
      limit.set_purchaseid(row->iPurchaseID);
      limit.set_validnum(left[row->iPurchaseID]);
    }
    send(ack);
  });
  on([this](const PurchaseBuyReqC2G& req) {
    // The limit is checked before the sale and lowered after it, so a role that can't pay keeps
    // its allowance. With 1 left, a request for 2 is refused whole. A negative count passes this
    // comparison but is stopped in sell().
    const bool bought = left[req.purchaseid()] >= req.count() && buyLimited(req.purchaseid(), req.count());
    if (bought) left[req.purchaseid()] -= req.count();
    PurchaseBuyAckG2C ack;
    ack.set_errorcode(codeOf(bought));
    send(ack);
  });
}

void SampleMall::stock() {
  goods.clear();
  for (const Offer& offer : kOffers) {
    MallItem& one = goods.emplace_back();
    one.set_mallid(offer.id);
    one.set_maintype(offer.mainType);
    one.set_subtype(offer.subType);
    one.set_maxlevelrange(999);
    one.set_superscript(offer.item == kPouchOfLockGold ? 1 : 0);
    one.set_itemid(offer.item);
    one.set_price(offer.price);
    // Works back from the price to be paid: 8 at 80 percent was 10, and 15 at 50 percent was 30.
    // The division drops fractions.
    one.set_oldprice(offer.price * 100 / offer.rebate);
    one.set_rebate(offer.rebate);
    one.set_currencytype(offer.mainType == kGoldMall ? MallItemCurrencyType::CurrencyType_Gold
                                                     : MallItemCurrencyType::CurrencyType_LockGold);
    one.set_purchaseid(offer.purchaseId);
    one.set_fashionid(offer.fashion);
  }
}

// The mall's goods are searched first, so an id used by both sells the mall's. Among shop rows
// with the same id the first one is sold.
bool SampleMall::buyLimited(int purchaseId, int count) {
  if (const auto one = std::ranges::find(goods, purchaseId, &MallItem::purchaseid); one != goods.end())
    return sell(*one, count);
  const auto& rows = ZQCsvShopcenterManager::Instance().getDatas();
  const auto row = std::ranges::find(rows, purchaseId, &ZQCsvShopcenter::iPurchaseID);
  return row != rows.end() && sell(**row, count);
}

}  // namespace zq
