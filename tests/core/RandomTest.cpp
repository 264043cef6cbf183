#include <gtest/gtest.h>

#include <climits>

#include "core/Random.h"

namespace zq {

// Whoever builds the client, with whatever standard library, must get these.
TEST(RandomTest, ASeedGivesTheSameDrawsEverywhere) {
  seedRandom(5489);
  const std::pair<int, int> ranges[] = {{1, 6}, {1, 100}, {-30, 30}, {7, 7}, {0, 10000}, {INT_MIN, INT_MAX}};
  std::vector<int> draws;
  for (const auto& [least, most] : ranges) draws.push_back(randomInt(least, most));
  EXPECT_EQ(draws, (std::vector{5, 14, 25, 7, 8350, -1602079444}));
  EXPECT_DOUBLE_EQ(randomFraction(), 0.91337585588192283);
}

}  // namespace zq
