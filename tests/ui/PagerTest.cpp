/*
 * Checks that a Pager of 9 entries a page keeps its page and its range, whose end is exclusive,
 * within the count.
 */
#include <gtest/gtest.h>

#include "ui/Pager.h"

namespace zq {

TEST(Pager, StaysWithinItsEntries) {
  Pager pager(9);
  const auto state = [&] { return std::tuple(pager.text(), pager.begin(), pager.end()); };
  EXPECT_FALSE(pager.turn(1));
  EXPECT_EQ(state(), std::tuple("1/0", 0, 0));
  pager.setCount(19);
  // Entries count from 0, so 17 / 9 = 1 is the second page.
  pager.turnToEntry(17);
  EXPECT_EQ(state(), std::tuple("2/3", 9, 18));
  EXPECT_TRUE(pager.turn(1));
  EXPECT_FALSE(pager.turn(1));
  EXPECT_EQ(state(), std::tuple("3/3", 18, 19));
  // Page 3 no longer exists, so the pager falls back to the only page.
  pager.setCount(9);
  EXPECT_EQ(state(), std::tuple("1/1", 0, 9));
}

}  // namespace zq
