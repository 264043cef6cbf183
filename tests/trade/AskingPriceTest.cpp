/*
 * Checks how an asking price moves in steps around the market price, how its difference is
 * labelled, and what fee it costs. The step size and the tax come from the shared ZQConfig, which
 * the tests set before they build a price.
 */
#include "core/ZQConfig.h"
#include "trade/AskingPrice.h"
#include "trade/TradeTest.h"
#include "trade/ZQAuction.h"

namespace zq {
namespace {

using AskingPriceTest = TradeTest;
using enum AskingPrice::Rounding;

TEST_F(AskingPriceTest, StepsAreExactAndStayWithinTheBounds) {
  // With a market price of 1000 and a most of 1155, two steps up would give 1200. WholePercent
  // stops at 1150, the last whole percent, while Exact takes 1155 and steps back to 1055. In the
  // last case a full step would pass the range of a 32-bit int.
  const struct {
    double step;
    int market, least, most;
    AskingPrice::Rounding rounding;
    std::string moves;
    int price;
    std::string label;
  } cases[] = {
      {0.1, 1000, 500, 1500, WholePercent, "++--", 1000, "F76565FF>+0%"},
      {0.1, 100, 80, 150, WholePercent, "++", 120, "F76565FF>+20%"},
      {0.1, 100, 80, 150, WholePercent, "-", 90, "6BD16BFF>-10%"},
      {0.1, 100, 80, 150, WholePercent, "+++++++-", 140, ">+40%"},
      {0.1, 100, 80, 150, WholePercent, "----+", 90, ">-10%"},
      {0.05, 100, 80, 150, WholePercent, "+++", 115, ">+15%"},
      {0.01, 100, 80, 150, WholePercent, "++++++++++++++", 114, ">+14%"},
      {0.1, 1000, 805, 1155, WholePercent, "++", 1150, ">+15%"},
      {0.1, 1000, 805, 1155, WholePercent, "--", 805, ">-20%"},
      {0.1, 1000, 805, 1155, Exact, "++-", 1055, ">+5%"},
      {0.1, 0, 3, 9, WholePercent, "+-", 3, ">+0%"},
      {0.1, 2000000000, 1, 2100000000, Exact, "+", 2100000000, ">+5%"},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(std::to_string(one.market) + " " + one.moves);
    ZQConfig::Instance().fAuctionAdjustPercent = one.step;
    // The item takes the most before the least, the other way round from the cases above.
    AskingPrice asking({1, one.market, one.most, one.least}, one.rounding);
    for (const char move : one.moves) asking.step(move == '+' ? 1 : -1);
    EXPECT_EQ(asking.price(), one.price);
    EXPECT_THAT(asking.differenceText(), HasSubstr(one.label));
  }
}

TEST_F(AskingPriceTest, TheFeeIsRoundedDown) {
  EXPECT_EQ(AskingPrice({1, 617, 0, 0}, Exact).fee(2), 61);
  // The fee itself exceeds 32 bits.
  EXPECT_EQ(AskingPrice({1, 2000000000, 0, 0}, Exact).fee(255), 25500000000);
  ZQConfig::Instance().fAuctionTax = 0.29;
  // In doubles 100 * 0.29 falls just short of 29, so simply cutting off the fraction would give
  // 28.
  EXPECT_EQ(AskingPrice({1, 100, 0, 0}, Exact).fee(1), 29);
}

}  // namespace
}  // namespace zq
