#include "trade/ZQShop.h"

#include "common/NotBuilt.h"

void ZQShop::reset() { NOT_BUILT; }
void ZQShop::onShopBuyAckG2C(const ShopBuyAckG2C&) { NOT_BUILT; }
void ZQShop::onPurchaseListAckG2C(const PurchaseListAckG2C&) { NOT_BUILT; }
void ZQShop::onPurchaseBuyAckG2C(const PurchaseBuyAckG2C&) { NOT_BUILT; }
