#include "trade/ZQAuction.h"

#include "common/NotBuilt.h"

void ZQAuction::reset() { NOT_BUILT; }
void ZQAuction::reqAuctionMySaleList() { NOT_BUILT; }
void ZQAuction::setMsgRedpoint(bool on) { NOT_BUILT; }
void ZQAuction::onAuctionSellItemAckG2C(const AuctionSellItemAckG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionBuyItemAckG2C(const AuctionBuyItemAckG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionReSellItemAckG2C(const AuctionReSellItemAckG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionDeleteSellItemNtfM2C(const AuctionDeleteSellItemNtfM2C&) { NOT_BUILT; }
void ZQAuction::onAuctionSaleListAckG2C(const AuctionSaleListAckG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionSaleItemDetailAckG2C(const AuctionSaleItemDetailAckG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionMySaleListAckG2C(const AuctionMySaleListAckG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionOpenSlotAckG2C(const AuctionOpenSlotAckG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionUpdateSaleItemDetailNtfG2C(const AuctionUpdateSaleItemDetailNtfG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionRefreshItemAckG2C(const AuctionRefreshItemAckG2C&) { NOT_BUILT; }
void ZQAuction::onAuctionGetMarketPriceAckM2C(const AuctionGetMarketPriceAckM2C&) { NOT_BUILT; }
void ZQAuction::onAuctionGetOnSellMarketPriceAckM2C(const AuctionGetOnSellMarketPriceAckM2C&) { NOT_BUILT; }
void ZQAuction::onAuctionSaleSampleListAckM2C(const AuctionSaleSampleListAckM2C&) { NOT_BUILT; }
bool ZQAuction::getRedpoint() { NOT_BUILT; }
