// An hour of play leaves as many timers, host objects and bytes behind as its first minutes did.
#include "WholeGameTest.h"
#include "common/TimerManager.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessEffects.h"

namespace zq {

// The sanitizer's; null without it.
extern "C" [[gnu::weak]] std::size_t __sanitizer_get_current_allocated_bytes();

namespace {

// Plays twelve rounds of 300 seconds, an hour of game time, and compares what is held after the
// third with what is held after the twelfth. Each round looks into the windows, changes maps and
// hunts, then drops the test's own records before it counts. The first three rounds may still fill
// caches.
constexpr int kRounds = 12, kWarmRounds = 3;
constexpr double kRoundSeconds = 300;

// Counts the control itself and all below it, so a list with two plain rows gives 3.
int countControls(const HeadlessControl& control) {
  int count = 1;
  for (const auto& child : control.children()) count += countControls(*child);
  for (const auto& item : control.items()) count += countControls(*item);
  return count;
}

class LongSessionTest : public WholeGameTest {
 protected:
  struct Held {
    std::size_t timers, bytes;
    int actors, effects, controls;
  };

  Held playRound() {
    const double end = HeadlessHost::Instance().getTime() + kRoundSeconds;
    lookEverywhere();
    play("map 2\nwait 10\nmap 1\nwait 10\nhunt");
    // Waits out the rest, so that a round whose play took 80 seconds is followed by 220 more.
    client->wait(end - HeadlessHost::Instance().getTime());

    // What the test itself has gathered.
    server().forget();
    log.clear();
    HeadlessHost::Instance().analytics.clear();
    // Without the sanitizer bytes is 0 in both counts, and the comparison of bytes passes without
    // measuring anything.
    Held held{TimerManager::Instance().getTimerCount(),
              __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes() : 0,
              HeadlessActors::Instance().count(false) + HeadlessActors::Instance().count(true),
              HeadlessEffects::Instance().count(), 0};
    for (HeadlessDialog* dialog : ui().shown())
      for (const auto& control : dialog->controls()) held.controls += countControls(*control);
    return held;
  }
};

TEST_F(LongSessionTest, NothingPilesUp) {
  frame = 0.1;
  start();
  logIn({.level = 60});
  Held early{}, late{};
  // Each round overwrites its side, so early ends up as round 3 and late as round 12.
  for (int round = 1; round <= kRounds; ++round) (round <= kWarmRounds ? early : late) = playRound();
  ASSERT_TRUE(server().isConnected());
  EXPECT_LE(late.timers, early.timers + 2);
  EXPECT_EQ(late.actors, early.actors);
  EXPECT_LE(late.effects, early.effects);
  // Allows a twentieth more, in whole numbers: 410 controls may become 430.
  EXPECT_LE(late.controls, early.controls + early.controls / 20);
  EXPECT_LE(late.bytes, early.bytes + 32 * 1024);
}

}  // namespace
}  // namespace zq
