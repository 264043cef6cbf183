// A client-run dungeon with tables of the tests' own (FightTest.cpp). No skill does damage: every hit is
// noted.
#pragma once

#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "ai/FormulaSkill.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "ectype/ZQEctypeManager.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessEffects.h"
#include "support/ClientTest.h"

namespace zq {

using testing::ElementsAre;
using testing::IsEmpty;

inline void PrintTo(const ZQVector2& pos, std::ostream* out) { *out << pos.tostring(); }
MATCHER_P2(At, x, y, "") {
  return (arg - ZQVector2{static_cast<double>(x), static_cast<double>(y)}).length() < 0.01;
}

class FightTables : public ClientTest {
 protected:
  FightTables();
};

class FightTest : public FightTables {
 protected:
  enum { Town = 1, Den = 3 };
  // Rows of the monster table.
  enum { Wolf = 1, Boar, Dummy, Statue, Hatchling };
  // More of them: these are added to a group of phases, a group of behaviours, or a script.
  static constexpr int Fighter = 100, Idler = 200, Scripted = 1000;
  // Rows of the skill table: three that reach 2, 5 and 8, and others that reach 8.
  enum { Bite = 11, Spit, Hurl, Slam = 21, Smash, Chant = 31, Mend, Stomp, Raise };

  struct Hit {
    int skill, level;
    std::int64_t caster, target;
    double time;
  };

  // The player stands at (20, 15) and faces +x.
  FightTest();
  void enter(int map);
  ZQActorMonster& spawn(int row, const ZQVector2& pos);
  // One that is out for the player.
  ZQActorMonster& provoke(int row, const ZQVector2& pos);
  static ZQMonsterAI& ai(const ZQActor& actor) { return *actor.getActorAI(); }
  static HeadlessActor& host(const ZQActor& actor) { return *HeadlessActors::Instance().find(actor.getID()); }
  // Where it walks; where it stands when it doesn't.
  static ZQVector2 goal(const ZQActor& actor) { return host(actor).nextPoint(); }
  // Most behaviour groups say a line in the voice of their number: how often within the last three seconds.
  static int heard(int group) { return HeadlessEffects::Instance().count("voice" + std::to_string(group)); }
  std::vector<int> skillsHit() const;
  bool awaitHits(std::size_t count) {
    return client->waitUntil(10, [&] { return hits.size() >= count; });
  }

  ZQActorManager& actors = ZQActorManager::Instance();
  ZQActorMain& main = ZQActorMain::Instance();
  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  ZQConfig& config = ZQConfig::Instance();
  std::vector<Hit> hits;

 private:
  FormulaSkill::Formula _note;
};

}  // namespace zq
