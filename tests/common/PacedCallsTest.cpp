/*
 * Checks when PacedCalls makes its calls and what stops them, moving time by hand in fixed frames.
 */
#include <gtest/gtest.h>

#include "common/PacedCalls.h"

namespace zq {
namespace {

constexpr double kFrame = 0.033;

class PacedCallsTest : public testing::Test {
 protected:
  // Keeps timers from reaching the next test.
  ~PacedCallsTest() override { singletons::destroyAll(); }
  void start(int count) {
    std::vector<std::function<void()>> list;
    for (int i = 1; i <= count; ++i) list.emplace_back([this, i] { called.emplace_back(pass, i); });
    calls.start(list, [this] { return allowed; });
  }
  void run(int passes) {
    for (int i = 0; i < passes; ++i, ++pass) TimerManager::Instance().update(kFrame);
  }
  PacedCalls calls{0.5, 0.05};
  bool allowed = true;
  int pass = 0;  // the first one only takes the timer in
  std::vector<std::pair<int, int>> called;
};

TEST_F(PacedCallsTest, TheFirstAfterItsPauseAndTheOthersEverySecondFrame) {
  start(11);
  run(100);
  ASSERT_EQ(called.size(), 11u);
  // 0.5 seconds need 16 frames of 0.033, and 0.05 need 2, so the calls come in passes 16, 18, 20
  // and so on.
  for (int i = 0; i < 11; ++i) EXPECT_EQ(called[i], std::pair(16 + 2 * i, i + 1));
}

TEST_F(PacedCallsTest, ANewStartDropsTheRestAndSoDoesANo) {
  start(11);
  run(20);
  ASSERT_EQ(called.back(), std::pair(18, 2));
  start(11);
  run(17);
  // Started again at pass 20, so 16 later.
  EXPECT_EQ(called.back(), std::pair(36, 1));
  allowed = false;
  run(10);
  allowed = true;
  run(50);
  // The refusal at pass 38 ends the list for good; allowing it again revives nothing.
  EXPECT_EQ(called.size(), 3u);
}

}  // namespace
}  // namespace zq
