// However a walk ends, wherever in a playthrough: nothing leads the player on, and nothing that he walked
// somewhere for happens any more.
#include <sys/wait.h>
#include <unistd.h>

#include "WholeGameTest.h"
#include "actor/ZQActorMain.h"
#include "protocol/character_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/task_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "skill/ZQAutoCombat.h"
#include "support/PatientPlayer.h"
#include "support/Stories.h"
#include "team/ZQTeamFollow.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Starts a walk to another map with an NPC as its goal, ends it in one of several ways, and checks
// that neither the walk nor its purpose lives on. This is repeated for every entry of ends, at
// chosen lines of each playthrough. Each such check runs in a forked child, whose exit status is
// all that comes back to the story.
constexpr int kTown = SampleWorld::kTown, kMarsh = 2, kSmith = 103;
constexpr ZQVector2 kStart = {12, 4}, kAside = {14, 6}, kAtTheSmith = {24, 6}, kAtTheGate = {37, 10};

class WalksTest : public WholeGameTest, public testing::WithParamInterface<std::string> {
 protected:
  struct End {
    const char* how;
    std::function<void()> happen;
  };

  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  static int map() { return ZQSceneManager::Instance().getMapID(); }
  void moveTo(const ZQVector2& pos) {
    ChangePosNtfG2C ntf;
    ntf.set_charid(Int64(role().id));
    ntf.set_posx(pos.fX);
    ntf.set_posy(pos.fY);
    receive(ntf);
  }
  void flyTo(const ZQVector2& pos) {
    FlyPosNtfG2C ntf;
    ntf.set_charid(Int64(role().id));
    ntf.set_movetype(-1);
    ntf.set_posx(pos.fX);
    ntf.set_posy(pos.fY);
    receive(ntf);
  }
  void changeMap(int map, int line = 0) {
    SampleWorld::Instance().changeMap(map, line);
    client->wait(1);
  }
  // Health must reach zero before the revival arrives, so that there is a death to rise from.
  void dieAndRise() {
    HPChangeNtfG2C death;
    death.set_charid(Int64(role().id));
    death.set_curhp(0);
    receive(death);
    CharReliveNtfG2C relive;
    relive.set_charid(Int64(role().id));
    receive(relive);
  }
  // He walks to the gate, which the server keeps shut.
  void refuse() {
    // The gate's request is answered with a failed result in place of a map change. Nothing here
    // removes this handler, and refuse() is the last of the ends, so no later walk in the list
    // meets it.
    server().on<SceneCarryReqC2G>([](const auto&) {
      ChangeMapNtfG2C refusal;
      refusal.set_result(1);
      server().send(refusal);
    });
    player().syncPos(kAtTheGate);
    client->waitUntil(10, [] { return !player().isPathFinding(); });
  }

  // Each entry must leave the walk finished or broken off when it returns; endWalks() adds only a
  // settle() before it measures.
  const std::vector<End> ends = {
      {"he arrives",
       [this] { client->waitUntil(60, [] { return map() == kMarsh && !player().isPathFinding(); }); }},
      {"he dies and rises", [this] { dieAndRise(); }},
      {"he walks elsewhere",
       [this] {
         player().findPathPos(kAside.fX, kAside.fY);
         client->wait(2);
       }},
      {"he is put elsewhere", [this] { moveTo(kAside); }},
      {"he is put elsewhere without a flight", [this] { flyTo(kAside); }},
      {"he is put on another line", [this] { changeMap(kTown, 1); }},
      {"auto-combat is switched off",
       [] {
         ZQAutoCombat::Instance().start();
         ZQAutoCombat::Instance().stop();
       }},
      {"he takes the stick", [this] { play("joystick 0 1 0.2"); }},
      {"he is refused entry", [this] { refuse(); }},
  };

  void endWalks(const std::string& line) {
    ASSERT_TRUE(walkAgain([this](const std::string& way) { client->run(way); })) << ui().screenText();
    ZQTeamFollow::Instance().stop();
    ZQAutoCombat::Instance().stop();
    // Away from the monsters, one of which may have slain him just now.
    changeMap(kTown);
    dieAndRise();

    for (const End& end : ends) {
      SCOPED_TRACE(formatText("%s, after: %s", end.how, line));
      changeMap(kTown);
      moveTo(kStart);
      // The walk is given first and its NPC after it. The half second lets him set out, so that
      // there is a walk to end.
      player().findPathToMap(kMarsh, 30, 4);
      player().setDestNpcCsvID(kSmith);
      client->wait(0.5);
      end.happen();
      settle();
      // Measured only now, since the ends leave him in different places: in the marsh when he
      // arrives, at kAside when he is put there.
      const int where = map();
      const ZQVector2 pos = player().getPos();
      // A jump interrupts and resumes movement, so a path that was merely paused would carry him
      // off within the two seconds.
      player().jump();
      client->wait(2);
      EXPECT_EQ(map(), where);
      EXPECT_LT((player().getPos() - pos).length(), 0.5);
      // Earlier requests are dropped first, so one found below can only come from standing at the
      // smith with the old goal still set.
      server().forget();
      player().syncPos(kAtTheSmith);
      client->wait(0.5);
      EXPECT_TRUE(sent<TaskNpcReqC2G>().empty());
    }
  }
};

TEST_P(WalksTest, EndForGood) {
  std::set<std::string> failed;
  breakInto(GetParam(), 200, [&](const std::string& line) {
    // In a process of its own: the story goes on as if nobody had walked.
    std::fflush(stdout);
    // The child gets a copy of the whole game. Output still buffered at this point would be copied
    // too and printed twice, hence the flush before.
    const pid_t child = fork();
    if (child == 0) {
      endWalks(line);
      std::fflush(stdout);
      // _Exit neither flushes streams nor runs destructors, so the child leaves without tearing
      // down the test program. Its failures are recorded in its own memory, and only this status
      // carries them over.
      std::_Exit(HasFailure());
    }
    // Starts as a failure, so a wait that yields no status counts as one, as does a child that
    // crashed.
    int status = -1;
    waitpid(child, &status, 0);
    if (status != 0) failed.insert(line);
  });
  EXPECT_EQ(failed, std::set<std::string>());
}

INSTANTIATE_TEST_SUITE_P(, WalksTest, testing::ValuesIn(storiesOfOneRole()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace zq
