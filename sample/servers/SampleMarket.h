// The players' market: other people's listings, the role's own sales, and Rook, who buys from them.
#pragma once

#include "protocol/auction_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleMarket final : public SampleFeature, public Singleton<SampleMarket> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;

  // Adds another player's listing, and gives its id.
  int list(int item, int count, int price);

  std::vector<AuctionItemDetail> listings, sales;
  int slots = 6;

 private:
  void serveBrowsing();
  void serveSelling();
  int buy(const AuctionBuyItemReqC2G& req, AuctionBuyItemAckG2C& ack);
  int sell(const AuctionSellItemReqC2G& req);
  void collect(int id);
  void remove(int id);
  bool sellToRook(int count);

  int _lastId = 0;
};

}  // namespace zq
