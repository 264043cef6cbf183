/*
 * Drives the timer manager by hand: passes calls update once for each delta and notes the running
 * total of calls, which the tests compare with a list. Callbacks count into the fixture, and the
 * manager is destroyed with it, so each test begins with no timers.
 */
#include <gtest/gtest.h>

#include "common/Timer.h"

namespace zq {

class TimerManagerTest : public testing::Test {
 protected:
  // Timers still pending hold callbacks that point to this fixture, so they must go before it
  // does.
  ~TimerManagerTest() override { singletons::destroyAll(); }
  // The number of calls after each pass.
  std::vector<int> passes(std::initializer_list<double> deltas) {
    std::vector<int> counts;
    for (double delta : deltas) {
      timers.update(delta);
      counts.push_back(calls);
    }
    return counts;
  }
  TimerManager& timers = TimerManager::Instance();
  int calls = 0;
};

TEST_F(TimerManagerTest, CountsFromThePassAfterJoiningAndFiresWhenTheTimeIsExceeded) {
  timers.addTimer([this] { ++calls; }, 1);
  // The 5 only admits the timer. Then 0.5 and 1.0 don't exceed 1, 1.5 does, and a single timer is
  // done after that.
  EXPECT_EQ(passes({5, 0.5, 0.5, 0.5, 9}), (std::vector{0, 0, 0, 1, 1}));
}

TEST_F(TimerManagerTest, ARepeatingTimerFiresOnceAPassAndCarriesTheRest) {
  timers.addTimer([this] { ++calls; }, 0.1, true);
  // 0.35 fires once and leaves 0.25; the next passes reach 0.26 and 0.17 and fire, and 0.08 is too
  // little.
  EXPECT_EQ(passes({0, 0.35, 0.01, 0.01, 0.01}), (std::vector{0, 1, 2, 3, 3}));
}

TEST_F(TimerManagerTest, AZeroTimerWaitsForTimeToPass) {
  timers.addTimer([this] { ++calls; }, 0);
  EXPECT_EQ(passes({1, 0, 0.01}), (std::vector{0, 0, 1}));
}

TEST_F(TimerManagerTest, CallbacksAddAndStopTimersTheirOwnIncluded) {
  // Declared first because the callback reads both when it fires, after both have been assigned.
  std::optional<int> own, other;
  own = timers.addTimer(
      [&] {
        ++calls;
        timers.stopTimer(own);
        timers.stopTimer(other);
        // Enough to make a list move that is being walked.
        for (int i = 0; i < 100; ++i) timers.addTimer([this] { ++calls; }, 0);
      },
      0, true);
  other = timers.addTimer([this] { calls += 1000; }, 0, true);
  // The second pass runs the callback, which stops the other timer before its turn, so no 1000
  // appears. The 100 new ones wait for the third pass.
  EXPECT_EQ(passes({1, 1, 1, 1}), (std::vector{0, 1, 101, 101}));
}

TEST_F(TimerManagerTest, ATimerRunsOnceAtMostAndEndsWithItsOwner) {
  {
    Timer timer;
    timer.repeat(0, [this] { calls += 1000; });
    // A second repeat replaces the first, whose 1000 would show in the total.
    timer.repeat(0, [this] { ++calls; });
    EXPECT_EQ(passes({1, 1}), (std::vector{0, 1}));
  }
  EXPECT_EQ(passes({1}), std::vector{1});
}

TEST_F(TimerManagerTest, StoppingWhatIsPendingFinishedOrUnknownIsSafe) {
  const auto pending = timers.addTimer([this] { ++calls; }, 0);
  timers.stopTimer(pending);
  const auto finished = timers.addTimer([] {}, 0);
  passes({1, 1});
  const auto next = timers.addTimer([this] { ++calls; }, 0);
  // Handles are not reused at once; otherwise stopping the finished timer would stop the new one.
  EXPECT_NE(finished, next);
  timers.stopTimer(finished);
  timers.stopTimer(std::nullopt);
  timers.stopTimer(4711);
  EXPECT_EQ(passes({1, 1}), (std::vector{0, 1}));
  // Without a callback or a time there is no timer and no handle.
  EXPECT_EQ(timers.addTimer(nullptr, 1), std::nullopt);
  EXPECT_EQ(timers.addTimer([] {}, std::nullopt), std::nullopt);
}

}  // namespace zq
