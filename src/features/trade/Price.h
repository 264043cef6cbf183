// What a purchase costs, in the currencies of the shops or in those of the mall and the market, which number
// the same ones differently.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/ZQEventManager.h"

namespace zq {

class Price {
 public:
  // A currency of eVirtualItemType.
  static Price inShop(int currency, std::int64_t unit, int count = 1) { return {currency, unit * count}; }
  // One of MallItemCurrencyType.
  static Price inMall(int currency, std::int64_t unit, int count = 1);
  // Money, gold and lock gold, from now on.
  static void listenToPurse(EventListener& listener);

  std::int64_t total() const { return _nTotal; }
  // Nothing in a currency that the client doesn't know, where the server decides.
  std::optional<std::int64_t> owned() const;
  // Never one below 0, which no purse would be short of.
  bool canPay() const;
  // The total, red unless the player can pay it.
  std::string text() const;

 private:
  Price(std::optional<int> currency, std::int64_t total) : _nCurrency(currency), _nTotal(total) {}

  std::optional<int> _nCurrency;  // eVirtualItemType
  std::int64_t _nTotal;
};

}  // namespace zq
