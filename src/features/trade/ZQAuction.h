#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQAuction final : public Singleton<ZQAuction> {
 public:
  void reset();
  void reqAuctionMySaleList();
  void setMsgRedpoint(bool on);
  bool getRedpoint();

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
};
