// An item changes hands for money, or its seller asks lock gold, for which the buyer pays gold.
#pragma once

namespace zq {
namespace MarketCurrency {

// Both are of MallItemCurrencyType.
int ofSeller(int itemId);
int ofBuyer(int itemId);
// What one unit costs the buyer when the seller asks `price`.
int buyerPrice(int itemId, int price);

}  // namespace MarketCurrency
}  // namespace zq
