// The market on which players sell to each other: the player's own sales, and what has been seen of the
// others'.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "protocol/auction_protocol_fwd.h"
#include "protocol/item_define.h"

namespace zq {

struct ZQCsvTradetype;

// One of the player's own.
struct MarketSale {
  bool isSoldOut() const { return itemdata.itemnum() == 0; }
  bool hasMoney() const { return soldnum > 0; }
  bool isExpired() const;

  int id;
  ItemData itemdata;  // its count is what is still on sale
  int price;
  int soldnum;  // sold, the money not yet collected
  double endtime;
};

struct MarketListing {
  int id, itemid, number, price;
};

// How many of an item are on sale.
struct MarketSample {
  int id, num;
};

struct MarketPrice {
  int itemid, marketPrice, maxPrice, minPrice;
};

// As the servers tell it to whoever enters the world.
struct ToldMarket {
  int _nSlotCount = 6;
  std::vector<MarketSale> _listMySlot;
  std::map<int, std::map<int, std::vector<MarketSample>>> _dicMarketTree;  // by main type and sub type
  std::map<int, std::vector<MarketListing>> _dicMarketItem;
  std::map<int, MarketSale> _dicMarketDetail;
  std::map<int, MarketPrice> _dicMarketPrice;
};

// Pointers into what it holds last until the next message or request: keep the id.
class ZQAuction final : public Singleton<ZQAuction>, ToldMarket {
 public:
  struct Category {
    const ZQCsvTradetype* _csv = nullptr;  // null when the table has rows for its sub types only
    std::map<int, std::string> _children;
  };

  void reset();
  void init();
  void unloadData();

  const std::map<int, Category>& getSortTree() const { return _dicSortTree; }
  int getSlotCount() const { return _nSlotCount; }
  int getSlotCountMax() const;
  int getHoleEmptyCount() const { return _nSlotCount - static_cast<int>(_listMySlot.size()); }
  // Slots count from 1, and the sales fill the first ones.
  const MarketSale* getSlot(int slot) const;
  const MarketSale* getSale(int id) const;
  // The sub type 0 stands for the whole main type.
  const std::vector<MarketSample>* getMarketSample(int mainType, int subType) const;
  const std::vector<MarketListing>* getMarketItem(int itemId) const;
  const MarketListing* getListing(int itemId, int id) const;
  const MarketSale* getMarketItemDetail(int id) const;
  const MarketPrice* getAuctionPrice(int itemId) const;

  bool getRedpoint() const;
  // There is money to collect.
  bool getAKeyRedpoint() const;
  void setMsgRedpoint(bool on);
  void checkRedpoint();

  // These four say whether the request went out.
  bool reqAuctionSellItem(const UInt64& itemGuid, int number, int price);
  bool reqAuctionBuyItem(int id, int number);
  bool reqAuctionReSellItem(int id, const UInt64& itemGuid, int itemId, int price);
  bool reqAuctionCancelSellItem(int id);
  void reqAuctionGetMoney(int id);
  // False when there is none.
  bool reqAuctionGetAllMoney();
  void reqAuctionMySaleList();
  void reqAuctionOpenSlot();
  void reqAuctionSaleSampleList(int mainType, int subType);
  // The batch behind the listing `id`. 0 begins anew, and drops those that are held.
  void reqAuctionSaleList(int itemId, int id);
  void reqAuctionSaleItemDetail(int id);
  void reqAuctionRefreshItem();
  void reqAuctionGetMarketPrice(const UInt64& guid);
  void reqAuctionGetOnSellMarketPrice(int id);

  void onAuctionSellItemAckG2C(const AuctionSellItemAckG2C& msg);
  void onAuctionBuyItemAckG2C(const AuctionBuyItemAckG2C& msg);
  void onAuctionReSellItemAckG2C(const AuctionReSellItemAckG2C& msg);
  void onAuctionDeleteSellItemNtfM2C(const AuctionDeleteSellItemNtfM2C& msg);
  void onAuctionSaleListAckG2C(const AuctionSaleListAckG2C& msg);
  void onAuctionSaleItemDetailAckG2C(const AuctionSaleItemDetailAckG2C& msg);
  void onAuctionMySaleListAckG2C(const AuctionMySaleListAckG2C& msg);
  void onAuctionOpenSlotAckG2C(const AuctionOpenSlotAckG2C& msg);
  void onAuctionUpdateSaleItemDetailNtfG2C(const AuctionUpdateSaleItemDetailNtfG2C& msg);
  void onAuctionRefreshItemAckG2C(const AuctionRefreshItemAckG2C& msg);
  void onAuctionGetMarketPriceAckM2C(const AuctionGetMarketPriceAckM2C& msg);
  void onAuctionGetOnSellMarketPriceAckM2C(const AuctionGetOnSellMarketPriceAckM2C& msg);
  void onAuctionSaleSampleListAckM2C(const AuctionSaleSampleListAckM2C& msg);

 private:
  void onSellResult(int result, const AuctionItemDetail& sale);
  void storeSale(const AuctionItemDetail& sale);
  void storePrice(const AuctionPrice& price);
  void onSalesChanged();

  std::map<int, Category> _dicSortTree;
  bool msgRedpoint = false;  // the server has said that the sales changed; until they are listed anew
  Timer _askAgainTimer;
};

}  // namespace zq
