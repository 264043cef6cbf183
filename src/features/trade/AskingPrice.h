// The price that a seller asks for one unit: the market's, moved in steps between the server's bounds.
#pragma once

#include <cstdint>
#include <string>

namespace zq {

struct MarketPrice;

class AskingPrice {
 public:
  enum class Rounding { Exact, WholePercent };

  AskingPrice() = default;
  AskingPrice(const MarketPrice& market, Rounding rounding);

  // 1 for up, -1 for down.
  void step(int direction);
  int price() const { return _nPrice; }
  std::int64_t total(int count) const { return std::int64_t{_nPrice} * count; }
  std::int64_t fee(int count) const;
  // How far it lies from the market's, coloured: "+20%".
  std::string differenceText() const;

 private:
  int _nDefaultPrice = 0, _nPrice = 0, _nMaxPrice = 0, _nMinPrice = 0;
  // The price before it is cut to a whole number, times 100: steps up and down cancel out exactly.
  std::int64_t _nHundredths = 0;
  Rounding _eRounding = Rounding::Exact;
};

}  // namespace zq
