/*
 * Chooses the currency of each side of a market sale from the item's row in the trade table, and
 * turns an asking price in lock gold into what the buyer pays in gold.
 */
#include "trade/MarketCurrency.h"

#include "core/ZQConfig.h"
#include "network/protocol.enums.h"
#include "trade/ZQCsvTradeitem.h"

namespace zq {
namespace {

constexpr int kLockGoldSale = 3;

// An item without a row counts as sold for money.
bool isForLockGold(int itemId) {
  const auto* row = ZQCsvTradeitemManager::Instance().getDataById(itemId);
  return row && row->iTrademoneytype == kLockGoldSale;
}

}  // namespace

int MarketCurrency::ofSeller(int itemId) {
  return isForLockGold(itemId) ? MallItemCurrencyType::CurrencyType_LockGold
                               : MallItemCurrencyType::CurrencyType_Money;
}

int MarketCurrency::ofBuyer(int itemId) {
  return isForLockGold(itemId) ? MallItemCurrencyType::CurrencyType_Gold
                               : MallItemCurrencyType::CurrencyType_Money;
}

int MarketCurrency::buyerPrice(int itemId, int price) {
  if (!isForLockGold(itemId)) return price;
  // The floor of 1 keeps a rate of 0 from dividing. With a rate of 10, an asking price of 25 comes
  // to 2 gold.
  const double rate = std::max(ZQConfig::Instance().nGoldToLockGold, 1);
  return static_cast<int>(std::floor(price / rate));
}

}  // namespace zq
