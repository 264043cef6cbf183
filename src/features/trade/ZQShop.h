#pragma once

#include <cstdint>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQShop final : public Singleton<ZQShop> {
 public:
  void reset();

  void onShopBuyAckG2C(const ShopBuyAckG2C& msg);
  void onPurchaseListAckG2C(const PurchaseListAckG2C& msg);
  void onPurchaseBuyAckG2C(const PurchaseBuyAckG2C& msg);
  // What the player owns of a currency of eVirtualItemType.
  std::int64_t getCurrencyNum(int kind) const;
};
