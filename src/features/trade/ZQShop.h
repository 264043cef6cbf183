// The shops whose goods stand in a table, and the limits that they share with the mall.
#pragma once

#include <cstdint>
#include <map>
#include <optional>

#include "common/Singleton.h"
#include "network/RequestNotes.h"
#include "protocol/mall_protocol_fwd.h"

namespace zq {

struct MallGoods;

class ZQShop final : public Singleton<ZQShop> {
 public:
  void reset() { _dicShopLimitItem.clear(); }

  void reqPurchaseList(int shopType);
  void reqBuy(int shopId, int count);
  // The mall tells which of its goods it sells.
  void reqPurchaseBuy(int purchaseId, int count, const MallGoods* fromMall = nullptr);

  // 0 until the server has told.
  int getItemLeftNum(int shopType, int purchaseId) const;
  // What the player owns of a currency of eVirtualItemType.
  std::int64_t getCurrencyNum(int kind) const;
  // Redraws the pages that show what he owns.
  static void onCurrencyChange();

  void onShopBuyAckG2C(const ShopBuyAckG2C& msg);
  void onPurchaseListAckG2C(const PurchaseListAckG2C& msg);
  void onPurchaseBuyAckG2C(const PurchaseBuyAckG2C& msg);

 private:
  struct Purchase {
    int purchaseid, count;
    std::optional<int> mallid = {};
    int mallItem = 0;  // for the toast, when the goods may be gone
  };
  void book(const Purchase& purchase);

  // By shop type, then by purchase id: how many more may be bought.
  std::map<int, std::map<int, int>> _dicShopLimitItem;
  RequestNotes<Purchase> _purchases;
};

}  // namespace zq
