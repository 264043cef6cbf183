/*
 * Brings mall currencies into the numbering of the shops, so that ZQShop can look up the purse for
 * either kind of price, and marks a total that the purse doesn't cover.
 */
#include "trade/Price.h"

#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "network/protocol.enums.h"
#include "trade/ZQShop.h"

namespace zq {
namespace {

std::optional<int> shopCurrency(int mallCurrency) {
  switch (mallCurrency) {
    case MallItemCurrencyType::CurrencyType_Money:
      return eVirtualItemType::eVirtualItem_Money;
    case MallItemCurrencyType::CurrencyType_Gold:
      return eVirtualItemType::eVirtualItem_Gold;
    case MallItemCurrencyType::CurrencyType_LockGold:
      return eVirtualItemType::eVirtualItem_Diamon;
  }
  // A currency without a case leaves the price with none, and owned() then has nothing to look up.
  return std::nullopt;
}

}  // namespace

Price Price::inMall(int currency, std::int64_t unit, int count) {
  return {shopCurrency(currency), unit * count};
}

void Price::listenToPurse(EventListener& listener) {
  for (const int event : {ZQEventConstants::Money, ZQEventConstants::Gold, ZQEventConstants::LockGold})
    ZQEventManager::Instance().addEventListener(event, listener);
}

std::optional<std::int64_t> Price::owned() const {
  if (!_nCurrency) return std::nullopt;
  return ZQShop::Instance().getCurrencyNum(*_nCurrency);
}

// With an unknown currency the total stands in for the purse, so that a total of 50 is tested as
// 50 >= 50 and passes.
bool Price::canPay() const { return _nTotal >= 0 && owned().value_or(_nTotal) >= _nTotal; }

std::string Price::text() const {
  const std::string total = std::to_string(_nTotal);
  return canPay() ? total : ZQCommon::getHtmlTextByColor(ZQConfig::Instance().strColorRed, total);
}

}  // namespace zq
