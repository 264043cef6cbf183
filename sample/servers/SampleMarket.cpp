#include "sample/servers/SampleMarket.h"

#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "network/protocol.enums.h"
#include "protocol/common_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleServer.h"
#include "trade/MarketCurrency.h"
#include "trade/ZQCsvTradehole.h"
#include "trade/ZQCsvTradeitem.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleMarket>("market");

using SellResult = EAuctionSellItemResult;
constexpr int kBatch = 8;
constexpr double kSaleTime = 24 * 3600;

bool isForMoney(int item) {
  return MarketCurrency::ofSeller(item) == MallItemCurrencyType::CurrencyType_Money;
}
int sellerCurrency(int item) {
  return isForMoney(item) ? ZQConstants::MoneyItemID : ZQConstants::LockGoldItemID;
}
int buyerCurrency(int item) { return isForMoney(item) ? ZQConstants::MoneyItemID : ZQConstants::GoldItemID; }
const ZQCsvTradeitem* rowOf(int item) { return ZQCsvTradeitemManager::Instance().getDataById(item); }

AuctionItemDetail withId(const std::vector<AuctionItemDetail>& sales, int id) {
  const auto sale = std::ranges::find(sales, id, &AuctionItemDetail::id);
  return sale == sales.end() ? AuctionItemDetail(noRecord) : *sale;
}

void lower(AuctionItemDetail& sale, int count) {
  sale.mutable_itemdata().set_itemnum(sale.itemdata().itemnum() - count);
}

bool payFee(int item, int count, int price) {
  const double total = static_cast<double>(price) * count;
  const auto fee = static_cast<std::int64_t>(total * ZQConfig::Instance().fAuctionTax);
  return SampleRole::Instance().pay({{sellerCurrency(item), fee}});
}

void shelve(AuctionItemDetail& sale, int price) {
  sale.set_price(price);
  sale.set_endtime(static_cast<std::uint32_t>(SampleServer::Instance().now() + kSaleTime));
}

template <class Ack>
Ack priceOf(int item) {
  const int usual = rowOf(item) ? rowOf(item)->iDefultprice : 100;
  Ack ack;
  AuctionPrice price = ack.mutable_price();
  price.set_itemid(item);
  price.set_marketPrice(usual);
  price.set_maxPrice(usual * 3 / 2);
  price.set_minPrice(usual / 2);
  return ack;
}

}  // namespace

void SampleMarket::serve() {
  for (int i = 0; i < 11; ++i) list(202, 10 + i, 21 + i);
  list(201, 40, 9);
  list(212, 3, 130);
  list(10004, 1, 165);
  serveBrowsing();
  serveSelling();
}

void SampleMarket::addLines(Terminal& terminal) {
  terminal.add("buyer COUNT", "Rook buys so many of the oldest sale that has them",
               [this](int count) { return sellToRook(count) || refuse("no sale has so many"); });
}

int SampleMarket::list(int item, int count, int price) {
  AuctionItemDetail& listing = listings.emplace_back();
  listing.set_id(++_lastId);
  listing.mutable_itemdata().set_itemid(item);
  listing.mutable_itemdata().set_itemnum(count);
  listing.set_price(price);
  return _lastId;
}

void SampleMarket::serveBrowsing() {
  on([this](const AuctionSaleSampleListReqC2G& req) {
    std::map<int, int> onSale;
    for (const AuctionItemDetail& listing : listings) {
      const ZQCsvTradeitem* row = rowOf(listing.itemdata().itemid());
      if (row && row->iTradetype1 == req.maintype() &&
          (req.subtype() == 0 || row->iTradetype2 == req.subtype()))
        onSale[row->iId] += listing.itemdata().itemnum();
    }
    AuctionSaleSampleListAckM2C ack;
    ack.set_maintype(req.maintype());
    ack.set_subtype(req.subtype());
    for (const auto& [item, count] : onSale) {
      AuctionSample sample = ack.add_saleitems();
      sample.set_id(item);
      sample.set_num(count);
    }
    send(ack);
  });
  on([this](const AuctionSaleListReqC2G& req) {
    AuctionSaleListAckG2C ack;
    ack.set_itemid(req.itemid());
    for (const AuctionItemDetail& listing : listings) {
      if (listing.itemdata().itemid() != req.itemid() || listing.id() <= req.id()) continue;
      if (ack.itemlist().size() == kBatch) break;
      AuctionItem item = ack.add_itemlist();
      item.set_id(listing.id());
      item.set_itemid(req.itemid());
      item.set_number(listing.itemdata().itemnum());
      item.set_price(listing.price());
    }
    send(ack);
  });
  on([this](const AuctionSaleItemDetailReqC2G& req) {
    AuctionSaleItemDetailAckG2C ack;
    if (const AuctionItemDetail listing = withId(listings, req.id())) ack.set_itemdetail(listing);
    send(ack);
  });
  on([this](const AuctionBuyItemReqC2G& req) {
    AuctionBuyItemAckG2C ack;
    ack.set_result(buy(req, ack));
    send(ack);
  });
  on([this](const AuctionRefreshItemReqC2G&) {
    const int price = ZQConfig::Instance().iAuctionRefreshPrice;
    AuctionRefreshItemAckG2C ack;
    ack.set_success(role().pay({{ZQConstants::LockGoldItemID, price}}) ||
                    role().pay({{ZQConstants::GoldItemID, price}}));
    if (ack.success())
      std::erase_if(listings,
                    [](const AuctionItemDetail& listing) { return listing.itemdata().itemnum() == 0; });
    send(ack);
  });
}

int SampleMarket::buy(const AuctionBuyItemReqC2G& req, AuctionBuyItemAckG2C& ack) {
  AuctionItemDetail listing = withId(listings, req.id());
  const int item = listing.itemdata().itemid(), count = req.number();
  if (count <= 0 || listing.itemdata().itemnum() < count || !SampleItems::Instance().hasRoomFor(item))
    return SampleItems::kRefused;
  if (!role().pay(
          {{buyerCurrency(item), std::int64_t{MarketCurrency::buyerPrice(item, listing.price())} * count}}))
    return EAuctionBuyItemResult::EAuctionBuyItemResult_MoneyNotEnough;
  lower(listing, count);
  role().give(item, count);
  ack.set_itemid(item);
  ack.set_id(req.id());
  ack.set_buynumber(count);
  return EAuctionBuyItemResult::EAuctionBuyItemResult_Success;
}

void SampleMarket::serveSelling() {
  on([this](const AuctionMySaleListReqC2G&) {
    AuctionMySaleListAckG2C ack;
    ack.set_slotnumber(slots);
    for (const AuctionItemDetail& sale : sales) ack.add_itemlist(sale);
    send(ack);
  });
  on([](const AuctionGetMarketPriceReqC2G& req) {
    send(priceOf<AuctionGetMarketPriceAckM2C>(role().find(req.guid()).itemid()));
  });
  on([this](const AuctionGetOnSellMarketPriceReqC2G& req) {
    send(priceOf<AuctionGetOnSellMarketPriceAckM2C>(withId(sales, req.id()).itemdata().itemid()));
  });
  on([this](const AuctionSellItemReqC2G& req) {
    AuctionSellItemAckG2C ack;
    ack.set_result(sell(req));
    if (ack.result() == SellResult::EAuctionSellItemResult_Success) ack.set_itemdetail(sales.back());
    send(ack);
  });
  on([this](const AuctionReSellItemReqC2G& req) {
    AuctionItemDetail sale = withId(sales, req.id());
    AuctionReSellItemAckG2C ack;
    if (!sale) {
      ack.set_result(SellResult::EAuctionSellItemResult_ItemError);
    } else if (!payFee(req.itemid(), sale.itemdata().itemnum(), req.price())) {
      ack.set_result(SellResult::EAuctionSellItemResult_MoneyNotEnough);
    } else {
      shelve(sale, req.price());
      ack.set_itemdetail(sale);
    }
    send(ack);
  });
  on([this](const AuctionCancelSellItemReqC2G& req) {
    collect(req.id());
    const AuctionItemDetail sale = withId(sales, req.id());
    if (!sale) return;
    role().give(sale.itemdata().itemid(), sale.itemdata().itemnum());
    remove(req.id());
  });
  on([this](const AuctionGetMoneyReqC2G& req) { collect(req.id()); });
  on([this](const AuctionOpenSlotReqC2G&) {
    const auto* row = ZQCsvTradeholeManager::Instance().getDataByIndex(slots + 1);
    AuctionOpenSlotAckG2C ack;
    ack.set_success(row && role().pay({{ZQConstants::MoneyItemID, row->iCostmoneynum}}));
    if (ack.success()) ack.set_slotnumber(++slots);
    send(ack);
  });
}

int SampleMarket::sell(const AuctionSellItemReqC2G& req) {
  const ItemData stack = role().find(req.itemguid());
  if (req.number() <= 0 || stack.itemnum() < req.number())
    return SellResult::EAuctionSellItemResult_ItemError;
  if (std::ssize(sales) >= slots) return SellResult::EAuctionSellItemResult_SlotNotEnough;
  if (!payFee(stack.itemid(), req.number(), req.price()))
    return SellResult::EAuctionSellItemResult_MoneyNotEnough;
  AuctionItemDetail& sale = sales.emplace_back();
  sale.set_id(++_lastId);
  sale.set_itemdata(stack);
  sale.mutable_itemdata().set_itemnum(req.number());
  shelve(sale, req.price());
  role().takeFrom(req.itemguid(), req.number());
  return SellResult::EAuctionSellItemResult_Success;
}

void SampleMarket::collect(int id) {
  AuctionItemDetail sale = withId(sales, id);
  if (sale.soldnum() == 0) return;
  role().give(sellerCurrency(sale.itemdata().itemid()), std::int64_t{sale.price()} * sale.soldnum());
  sale.set_soldnum(0);
  if (sale.itemdata().itemnum() == 0) return remove(id);
  AuctionUpdateSaleItemDetailNtfG2C ntf;
  ntf.set_itemdetail(sale);
  send(ntf);
}

void SampleMarket::remove(int id) {
  std::erase(sales, withId(sales, id));
  AuctionDeleteSellItemNtfM2C ntf;
  ntf.set_id(id);
  send(ntf);
}

bool SampleMarket::sellToRook(int count) {
  const auto sale = std::ranges::find_if(
      sales, [&](const AuctionItemDetail& one) { return one.itemdata().itemnum() >= count; });
  if (count <= 0 || sale == sales.end()) return false;
  lower(*sale, count);
  sale->set_soldnum(sale->soldnum() + count);
  SystemStateNtfM2C ntf;
  ntf.add_systemtype(ESystemType::eSystemType_Auction);
  send(ntf);
  return true;
}

}  // namespace zq
