/*
 * Runs monster scripts in a simulated dungeon and checks what comes of them: hits, groups heard,
 * places and the dungeon's numbered variables. Some tests register small scripts of their own or
 * call the script commands directly, others spawn monsters tied to a script and let time pass. The
 * longer scripts keep their place in the dungeon's variables, so a test can drop one into the
 * middle of its sequence by setting a variable first. Timing matters throughout, since every wait
 * moves the game on for the checks after it.
 */
#include "FightTest.h"
#include "ai/serverfunc.h"
#include "core/ZQGameClient.h"

namespace zq {
namespace {

class ScriptTest : public FightTest {
 protected:
  // The key is the number written as text, and a fraction in the value is cut off by the cast.
  int var(int index) const { return static_cast<int>(dungeon.getVar(std::to_string(index))); }
  // The places come in the order in which the actors are walked, and the tests compare them in
  // that order.
  std::vector<ZQVector2> placesOf(int row) const {
    std::vector<ZQVector2> places;
    actors.forEach([&](const ZQActor& actor) {
      if (actor.isMonster() && actor.getCsvID() == row) places.push_back(actor.getPos());
    });
    return places;
  }
  ZQDesignerScriptRegistry& scripts = ZQDesignerScriptRegistry::Instance();
};

TEST_F(ScriptTest, AScriptIsLoadedOnceAndAMissingOneIsReportedOnlyWhenDebugging) {
  // The level is raised for the two spawns alone. Both share script 95, so a single line in the
  // log shows that the second used what the first had loaded.
  const int level = std::exchange(debugLevel, 2);
  spawn(Scripted + 95, {5, 5});
  spawn(Scripted + 95, {6, 5});
  debugLevel = level;
  EXPECT_EQ(logged("Load scriptfile: monster.monsterfunction_95"), 1);
  for (const bool debug : {false, true}) {
    config.bIsDebug = debug;
    provoke(Scripted + 1, {21, 15});
    EXPECT_EQ(logged("MonsterFunction_1"), debug ? 1 : 0);
  }
  EXPECT_TRUE(awaitHits(1)) << "it fights like any other";
}

TEST_F(ScriptTest, AScriptsChoiceReplacesTheTablesAndItsCastDoesNot) {
  int beats = 0;
  // This script picks its skill through the AI, so its choice stands in for the one that the
  // tables would give.
  scripts.add(EDesignerScriptKind::Monster, 1,
              {[&](std::int64_t) { ++beats; },
               [](std::int64_t self, std::int64_t) { C_AIDoSkillByID(self, 0, Hurl, 44); }});
  // This one casts at once through C_DoSkill and leaves the AI's choice alone. That is why Slam,
  // at the level 4 passed here, lands between Hurl and Bite instead of replacing either.
  scripts.add(EDesignerScriptKind::Monster, 2,
              {nullptr, [](std::int64_t self, std::int64_t target) { C_DoSkill(self, target, Slam, 4); }});
  ZQActor& chooser = provoke(Scripted + 1, {21, 15});
  ASSERT_TRUE(client->waitUntil(3, [] { return heard(44) > 0; }));
  chooser.setHP(0);
  // The count restarts right before a single frame, so 1 means one beat in that frame, although
  // the HP is already 0.
  beats = 0;
  client->frame();
  EXPECT_EQ(beats, 1) << "also for the dead";

  const ZQActor& caster = provoke(Scripted + 2, {21, 15});
  ASSERT_TRUE(awaitHits(3));
  EXPECT_THAT(skillsHit(), ElementsAre(Hurl, Slam, Bite));
  EXPECT_EQ(hits[1].level, 4);
  EXPECT_EQ(hits[1].target, main.getID());
  EXPECT_EQ(C_IsSkillCoolDown(caster.getID(), Slam), ScriptAnswer::No);
  EXPECT_EQ(C_IsSkillCoolDown(caster.getID(), Smash), ScriptAnswer::Yes);
}

TEST_F(ScriptTest, CommandsSpareTheAbsentAndTheDead) {
  ZQActor& monster = provoke(Dummy, {20, 17});
  const std::int64_t id = monster.getID(), nobody = 77;
  // The living monster goes first: its turn to (0, -1) and its one hit are the marks that the
  // later commands must leave as they are.
  EXPECT_TRUE(CC_AILookAtFightTarget(id));
  EXPECT_THAT(host(monster).dir, At(0, -1));
  CC_ActorPlaySkill(id, Raise, 1, 2);
  EXPECT_EQ(hits.at(0).target, id);
  C_SetAIVar(id, 3, 8);
  EXPECT_EQ(C_GetAIVar(id, 3), 8);
  EXPECT_EQ(C_GetAIVar(id, 4), 0);
  EXPECT_EQ(C_IsHaveSkill(id, Raise), ScriptAnswer::No);

  monster.setHP(0);
  // The same calls go to a dead actor and to an ID that nobody has. Afterwards the goal, the
  // direction and the number of hits must be the ones from before the loop.
  for (const std::int64_t actor : {id, nobody}) {
    C_SetPos(actor, 5, 5);
    CC_ActorJump(actor, 6, 6);
    CC_ActorDirAngle(actor, 0);
    CC_ActorDoBehavior(actor, 41);
    C_DoSkill(actor, main.getID(), Hurl);
    EXPECT_FALSE(CC_AILookAtFightTarget(actor));
  }
  EXPECT_THAT(goal(monster), At(20, 17));
  EXPECT_THAT(host(monster).dir, At(0, -1));
  EXPECT_EQ(heard(41), 0);
  EXPECT_EQ(hits.size(), 1u);
  EXPECT_EQ(C_AIMoveToPos(nobody, 1, 1), ScriptAnswer::No);
  EXPECT_EQ(C_AIDoCommonAttack(nobody, id, 0), ScriptAnswer::No);
  EXPECT_EQ(CC_GetActorPos(nobody), ZQVector2{});
}

// Its events are raised by hand, each after the last has played out.
class Boss72Test : public ScriptTest {
 protected:
  // With 1000 as the highest HP, the HP in the cases below read as tenths of a percent.
  Boss72Test() { boss.setHPMax(1000); }
  // What one event did.
  std::string think(const std::vector<double>& rolls = {}) {
    // Only these groups are looked for. The text gives a new place first, then the skills, then
    // the groups in this order.
    static constexpr int kGroups[] = {8, 112, 119, 120, 121, 122};
    const ZQVector2 before = boss.getPos();
    hits.clear();
    presetRolls(rolls);
    scripts.load(EDesignerScriptKind::Monster, 72)->OnThinkingAttack(boss.getID(), main.getID());
    presetRolls({});
    std::string deeds = boss.getPos() == before ? "" : boss.getPos().tostring();
    for (const Hit& hit : hits) deeds += formatText("skill %d", hit.skill);
    for (const int group : kGroups)
      if (heard(group) > 0) deeds += formatText("group %d", group);
    // heard() counts what is still showing, so without this wait the next event would report the
    // same group again.
    client->wait(3.1);
    return deeds;
  }
  std::vector<std::string> thinkOn(int events) {
    std::vector<std::string> deeds;
    while (events-- > 0) deeds.push_back(think());
    return deeds;
  }
  ZQActor& boss = spawn(Dummy, {25, 20});
};

// The roll has two uses. With no teleport behind it, a roll of 2 casts 20065 at 899 HP, but at 950
// HP a teleport is due and the roll becomes the state, 2. At 900 HP with one teleport done nothing
// is due and the state stays 0. State 5 comes at 400 HP after four teleports, and at 399 HP even
// after none.
TEST_F(Boss72Test, TheBandOfItsHPAndTheCountOfItsTeleportsDecide) {
  const struct {
    int hp, teleports;
    double roll;
    int state;
    const char* deeds;
    std::vector<ZQVector2> guards;
  } cases[] = {{951, 0, 1, 0, "skill 20062", {}},
               {899, 0, 2, 0, "skill 20065", {}},
               {860, 0, 3, 0, "group 122", {}},
               {950, 0, 2, 2, "", {}},
               {900, 1, 2, 0, "", {}},
               {850, 1, 3, 3, "", {{17.5, 26.5}}},
               {800, 2, 3, 0, "", {}},
               {700, 1, 1, 1, "", {}},
               {650, 1, 1, 1, "", {{13.5, 22.5}}},
               {500, 2, 1, 1, "", {{22.5, 24.5}}},
               {550, 3, 1, 0, "", {}},
               {400, 3, 2, 2, "", {}},
               {400, 4, 2, 5, "", {}},
               {399, 0, 1, 5, "skill 20062", {}}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.hp);
    boss.setHP(one.hp);
    // Variable 10 holds the state and 11 the teleports done. Both are set for each row, because
    // the event before may have changed them.
    dungeon.setVar("10", 0);
    dungeon.setVar("11", one.teleports);
    EXPECT_EQ(think({one.roll}), one.deeds);
    EXPECT_EQ(var(10), one.state);
    EXPECT_EQ(placesOf(91), one.guards);
    if (const ZQActor* guard = actors.findMonsterByCsvID(91)) {
      EXPECT_THAT(guard->getDir(), At(0, 1));
      // A guard left standing would be counted among the next row's guards.
      actors.removeActor(guard->getID());
    }
  }
}

TEST_F(Boss72Test, EachTeleportHasItsOwnPostSkillAndWayBack) {
  const struct {
    const char *post, *skill, *back;
    ZQVector2 facing;
  } ways[] = {{"(18.00, 26.50)group 112", "skill 20093", "(18.00, 23.00)", {0, -1}},
              {"(14.50, 23.50)group 112", "skill 20095", "(18.00, 23.50)", {1, 0}},
              {"(21.50, 23.50)group 112", "skill 20100", "(18.00, 23.50)", {-1, 0}}};
  for (int state = 1; state <= 3; ++state) {
    const auto& way = ways[state - 1];
    dungeon.setVar("10", state);
    EXPECT_THAT(thinkOn(2), ElementsAre("skill 20119", way.post));
    EXPECT_THAT(boss.getDir(), At(way.facing.fX, way.facing.fY));
    EXPECT_THAT(thinkOn(5), ElementsAre(way.skill, "group 8", "skill 20127", way.back, "group 8"));
    // The seven events have used up the sequence: the state and the step counter, kept under the
    // state's own number, are both back at 0. Variable 11 is never reset here, so it reads 1, 2
    // and 3 over the rounds.
    EXPECT_EQ(var(10) + var(state), 0);
    EXPECT_EQ(var(11), state);
  }
}

TEST_F(Boss72Test, ReinforcementsComeOnceAndTheFinaleEndsItAll) {
  // The state is set to 4 twice, but only the first event brings anyone. Four places in the check
  // below, not eight, confirm it.
  for (const char* deeds : {"group 119", ""}) {
    dungeon.setVar("10", 4);
    EXPECT_EQ(think(), deeds);
  }
  EXPECT_EQ(var(10), 0);
  EXPECT_THAT(placesOf(89), ElementsAre(At(17.5, 28.5), At(18.5, 28.5), At(17.5, 29.5), At(18.5, 29.5)));

  dungeon.setVar("10", 5);
  EXPECT_THAT(thinkOn(3), ElementsAre("group 120", "skill 20119", "(13.50, 21.50)group 121"));
  EXPECT_EQ(var(12), 1);
  // The finale runs dry after its last skill. It leaves the state at 5, so further events do
  // nothing and the boss doesn't return to its usual choices.
  EXPECT_THAT(thinkOn(5), ElementsAre("skill 20119", "(7.50, 22.50)group 121", "skill 20099", "", ""));
  EXPECT_EQ(var(12), 2);
  EXPECT_EQ(var(10), 5);
}

TEST_F(ScriptTest, TheWalkerPausesPerformsAndMakesOneOtherJump) {
  client->wait(0.5);
  const ZQActor &walker = spawn(Scripted + 95, {29.5, 5.5}), &first = spawn(Scripted + 15102, {5, 5}),
                &second = spawn(Scripted + 15102, {5, 7});
  const double start = ZQGameClient::Instance().getTime();
  // All times count from the one start, not from the step before. If nothing happens within 20
  // seconds, the result is too large to match any expectation.
  const auto secondOf = [&](auto happened) {
    client->waitUntil(20, happened);
    return std::lround(ZQGameClient::Instance().getTime() - start);
  };
  // It looks once a second, and needs two looks for the two units to the second point.
  EXPECT_EQ(secondOf([] { return heard(200) > 0; }), 3);
  EXPECT_THAT(walker.getPos(), At(30.5, 5.5));
  EXPECT_EQ(secondOf([] { return heard(202) > 0; }), 7);
  EXPECT_THAT(walker.getPos(), At(32.5, 5.5));
  EXPECT_EQ(secondOf([] { return heard(203) > 0; }), 11);
  EXPECT_THAT(walker.getPos(), At(31.5, 4.5));
  EXPECT_EQ(secondOf([&] { return !hits.empty(); }), 14);
  EXPECT_EQ(secondOf([&] { return var(2) == 2; }), 16);
  client->wait(2);
  EXPECT_THAT(skillsHit(), ElementsAre(20129));
  // Two units share script 15102, yet only the first is moved and the second stays where it was
  // spawned.
  EXPECT_THAT(first.getPos(), At(110.5, 56.5));
  EXPECT_THAT(second.getPos(), At(5, 7));
}

TEST_F(ScriptTest, TheLatecomerWaitsForTheDungeonsWord) {
  const ZQActor& boss = spawn(Scripted + 96, {35.47, 23.5});
  client->wait(3);
  EXPECT_EQ(var(40), 1);
  EXPECT_THAT(goal(boss), At(35.47, 23.5));
  // Until this value arrives the boss keeps its place, with variable 40 at 1.
  dungeon.setVar("40", 21);
  ASSERT_TRUE(awaitHits(1));
  // 35.47 is logged as 35.4, so the coordinate is cut after one decimal; rounding would give 35.5.
  EXPECT_EQ(logged("1==35.4==23.5"), 1);
  EXPECT_EQ(heard(200), 1);
  EXPECT_THAT(boss.getPos(), At(36.5, 23.5));
  client->wait(3);
  EXPECT_THAT(skillsHit(), ElementsAre(20129));
  EXPECT_EQ(var(21), 3);
}

TEST_F(ScriptTest, PerformersKeepTimeEachByItsOwnClockOrAllByOne) {
  client->wait(0.5);
  for (const int script : {15115, 15115, 15120, 15120}) spawn(Scripted + script, {5, 5});
  // Two of each have been spawned. By now 15120 is heard once for both of its performers, which
  // share a clock, and it is heard again only after variable 61 is set.
  client->wait(1.8);
  EXPECT_EQ(heard(15115), 0);
  EXPECT_EQ(heard(15120), 1);
  dungeon.setVar("61", 1);
  client->wait(0.3);
  EXPECT_EQ(heard(15120), 2);
  client->wait(2.5);
  // 4.6 seconds after the spawn both performers of 15115 have been heard, each by its own clock.
  EXPECT_EQ(heard(15115), 2);
  client->wait(0.6);
  EXPECT_EQ(heard(15115), 2) << "the first two have faded, and two more have come";
}

}  // namespace
}  // namespace zq
