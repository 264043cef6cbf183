/*
 * Moves the price in hundredths and derives the whole price from them; totals and fees use the
 * whole price, the shown difference the hundredths.
 */
#include "trade/AskingPrice.h"

#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "trade/ZQAuction.h"
#include "ui/UIManager.h"

namespace zq {

AskingPrice::AskingPrice(const MarketPrice& market, Rounding rounding)
    : _nDefaultPrice(market.marketPrice),
      _nPrice(market.marketPrice),
      _nMaxPrice(market.maxPrice),
      _nMinPrice(market.minPrice),
      _nHundredths(std::int64_t{market.marketPrice} * 100),
      _eRounding(rounding) {}

void AskingPrice::step(int direction) {
  if (_nDefaultPrice > 0) {
    // With a market price of 15 and a setting of 0.1, the stride is 10 * 15 = 150: one step up
    // goes from 1500 to 1650, a price of 16, and one down returns to 1500.
    const std::int64_t stride =
        std::llround(ZQConfig::Instance().fAuctionAdjustPercent * 100) * _nDefaultPrice;
    _nHundredths = direction > 0 ? std::min(_nHundredths + stride, std::int64_t{_nMaxPrice} * 100)
                                 : std::max(_nHundredths - stride, std::int64_t{_nMinPrice} * 100);
    // One percent of the market price is _nDefaultPrice hundredths. At 15 with a maximum of 17,
    // 1700 becomes 1695, which is 113 %. This can fall below the minimum, hence the bounds again
    // below.
    if (_eRounding == Rounding::WholePercent) _nHundredths -= _nHundredths % _nDefaultPrice;
  }
  _nPrice = static_cast<int>(
      std::min<std::int64_t>(std::max<std::int64_t>(_nHundredths / 100, _nMinPrice), _nMaxPrice));
}

std::int64_t AskingPrice::fee(int count) const {
  // 29 % of 100 comes out a hair below 29.
  constexpr double kSlack = 1e-7;
  const double exact = static_cast<double>(total(count)) * ZQConfig::Instance().fAuctionTax;
  return static_cast<std::int64_t>(std::floor(exact + kSlack));
}

std::string AskingPrice::differenceText() const {
  const std::int64_t market = _nDefaultPrice;
  const std::int64_t percent = market > 0 ? (_nHundredths - market * 100) / market : 0;
  if (percent >= 0)
    return UIManager::getColorString(formatText("+%d%%", percent), gameText("uitrade_price_great"));
  return UIManager::getColorString(formatText("%d%%", percent), gameText("uitrade_price_low"));
}

}  // namespace zq
