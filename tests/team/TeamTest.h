// A player in the town of the sample game, where Linnet and Rook stand.
#pragma once

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "sample/servers/SampleTeam.h"
#include "sample/servers/SampleWorld.h"
#include "team/ZQTeam.h"
#include "team/uiteam.h"
#include "tests/support/SampleGameTest.h"

namespace zq {

// Logs a player of level 35 in before each test and settles, so tests begin with a client that has
// caught up. The helpers that change something settle too, so their effects can be checked on the
// next line.
class TeamTest : public SampleGameTest {
 protected:
  static constexpr std::int64_t kLinnet = SampleWorld::kLinnet, kRook = SampleWorld::kRook;
  // 3 * 2^54 + 1 lies where doubles are 8 apart, so a conversion would turn it, and the next two
  // ids as well, into 3 * 2^54.
  static constexpr std::int64_t kFar =
      (std::int64_t{3} << 54) + 1;  // never in sight, and too long for a double
  using Goal = eTeamAutoOption;
  using Range = eTeamAutoLevel;
  using State = eAutoTeamState;

  void SetUp() override {
    logIn({.level = 35});
    settle();
  }

  static ZQTeam& team() { return ZQTeam::Instance(); }
  static SampleTeam& world() { return SampleTeam::Instance(); }
  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  // The actor must be present, since the pointer is followed unchecked.
  static ZQActor& actor(std::int64_t id) { return *ZQActorManager::Instance().findActorByID(id); }
  static std::int64_t me() { return role().id; }
  static bool says(const std::string& dialog, const std::string& words) {
    return screen(dialog).find(words) != std::string::npos;
  }
  // With nothing sent, the test is marked as failed but goes on with an empty message instead of
  // reading past an empty list.
  template <class Message>
  static Message last() {
    const auto all = sent<Message>();
    EXPECT_FALSE(all.empty());
    return all.empty() ? Message() : all.back();
  }

  void act(std::string_view lines, Place place = Place::current()) {
    play(lines, place);
    settle();
  }
  // The first one leads.
  void form(std::vector<std::int64_t> members) {
    world().form(std::move(members));
    settle();
  }
  void leave() {
    team().reqQuitTeam();
    settle();
  }
  void setLevel(int level) {
    role().setLevel(level);
    settle();
  }
};

}  // namespace zq
