/*
 * Runs results by kind and compares a short description of the world before and after.
 * expectEffects works through its cases in order, so a case finds the state that those before it
 * have left. The descriptions read the headless camera, effects, skills and actors, which note
 * what the game asked of the engine. The last test uses a flow table of its own, because the guide
 * line depends on the row that set it.
 */
#include "EctypeTest.h"
#include "common/Text.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessSkills.h"
#include "skill/ZQPlayerSkill.h"
#include "task/ZQNoviceManager.h"
#include "world/ZQCsvMapChange.h"

namespace zq {
namespace {

class ResultEffectTest : public EctypeTest {
 protected:
  // `look` must say `after` once the result has run, and not before.
  struct Case {
    int kind;
    const char* values;
    // Called before and after the result, so it has to read the live state and not a copy taken
    // earlier.
    std::function<std::string()> look;
    std::string after;
  };
  static void expectEffects(std::initializer_list<Case> cases) {
    for (const auto& [kind, values, look, after] : cases) {
      SCOPED_TRACE(formatText("kind %d with %s", kind, values));
      // Guards against a case that proves nothing because its outcome was already there.
      EXPECT_NE(look(), after);
      run(kind, values);
      EXPECT_EQ(look(), after);
    }
  }

  static HeadlessActor& host(const ZQActor& actor) { return *HeadlessActors::Instance().find(actor.getID()); }
  static std::string lastCast(const ZQActor& actor) {
    const HostSkillEvent& cast = host(actor).lastSkill;
    return formatText("%d at %s %s", cast.skill, cast.pos.fX, cast.pos.fY);
  }
};

TEST_F(ResultEffectTest, OnTheDungeonItsSceneAndTheCamera) {
  logInWith("", {{"ectype/ectypepath",
                  "iPathID,fStartPosX,fStartPosY,fEndPosX,fEndPosY,iEffectID,iEffectInterval,fDelayTime\n"
                  "4,5,5,9,5,71,1,1\n"},
                 {"mapchange", "iID,iOldMapId,iNewMapId\n7,1401,1\n8,1401,2\n"}});
  enter();
  const HeadlessEffects& effects = HeadlessEffects::Instance();
  HeadlessCamera& camera = HeadlessCamera::Instance();
  const auto stars = [] {
    return formatText("%d%d%d", dungeon().getStat(1005), dungeon().getStat(1006), dungeon().getStat(1007));
  };
  const auto move = [&] { return camera.lastMove; };
  const auto view = [&] {
    return formatText("mode %d, %s", camera.values["mode"], isShown("uicutscene") ? "video" : "game");
  };
  const auto path = [&] { return std::to_string(effects.count("71")); };
  const auto effect = [&] {
    const auto [a, b, c, last] = effects.lastValues;
    return formatText("%d with %s %s %s %s", effects.count("620"), a, b, c, last);
  };
  const auto openWays = [] {
    std::string all;
    for (const ZQCsvMapChange* way : scene().getMapChangeList()) all += std::to_string(way->iID);
    return all;
  };
  const auto help = [] { return std::to_string(ZQNoviceManager::Instance().nHelpID); };
  // The order matters: the stars light up one by one, effect 71 has to run before it can stop, and
  // way 7 is closed before it is opened again. 614 puts the camera back to mode 1, so the last
  // case can leave it in mode 2 for the check after the dungeon.
  expectEffects({
      {607, "", stars, "001"},
      {605, "", stars, "101"},
      {606, "", stars, "111"},
      {610, "1;2.5;3;4;5;6", move, "fixed 1 2.5 3 4 5 6"},
      {674, "12;0.5", move, "tween 12 0.5"},
      {662, "targetx=7;targety=8;targetz=9;movetime=2;staytime=3", move, "fly to 7 8 9 in 2 for 3"},
      {614, "", view, "mode 1, game"},
      {657, "4;1", path, "1"},
      {657, "4;2", path, "0"},
      {658, "620;1;2.5;3;4", effect, "1 with 1 2.5 3 4"},
      {681, "7;0", openWays, "8"},
      {681, "7;1", openWays, "78"},
      {643, "13001", help, "13001"},
      {610, "1;2.5;3;4;5;6", view, "mode 2, game"},
  });
  dungeon().reqQuit();
  arrive(Town);
  EXPECT_EQ(view(), "mode 1, game");
}

TEST_F(ResultEffectTest, OnThePlayerAndTheMonstersOfAnID) {
  constexpr int kMire = 302;
  logInWith("");
  enter();
  client->wait(2);
  run(623, "5;6");
  // Two monsters with different ids: a result that names 302 must leave the wolf alone.
  ZQActorMonster &mire = spawn(kMire, {20, 15}), &wolf = spawn(Wolf, {22, 17});
  mire.setMPMax(100);
  mire.setMP(100);
  const auto casts = [&] { return lastCast(mire) + ", " + lastCast(wolf); };
  const auto idles = [&] { return host(mire).idleAnim + "|"; };
  const auto goals = [&] {
    const ZQVector2 own = host(mire).nextPoint(), other = host(wolf).nextPoint();
    return formatText("%s %s, %s %s", own.fX, own.fY, other.fX, other.fY);
  };
  // Creating the journal switches the recording on. The reference holds as long as the journal
  // isn't created anew.
  std::vector<std::string>& journal = HeadlessSkills::Instance().journal.emplace();
  const auto played = [&] {
    return journal.empty() ? "" : replace(journal.back(), std::to_string(player().getID()), "player");
  };
  const auto ownCast = [] { return lastCast(player()); };
  // Cleared so that the first case starts from a known state and the second can return to it.
  host(mire).idleAnim.clear();
  expectEffects({
      {649, "302;1", idles, "sway|"},
      {649, "302;0", idles, "|"},
      {634, "302;1050", casts, "1050 at 20 15, 0 at 0 0"},
      {633, "620", played, "player shows effect 620 to player"},
      {656, "1030", ownCast, "1030 at 5 6"},
  });

  // Each must be ready to cast again.
  client->wait(3);
  // Gives 616 something to stop: a cast of 994 and the automatic attack, which the last check
  // finds switched off.
  run(656, "994");
  ZQPlayerSkill::Instance().setAutoNormalAttack(true);
  // 637 adds its last two values to the caster's place: 20 + 2 and 15 - 3 give 22 12. The mire has
  // just been sent to 10 9, but no frame has passed, so it still stands at 20 15.
  expectEffects({
      {616, "", played, "player breaks off 994"},
      {655, "302;311", goals, "10 9, 22 17"},
      {637, "302;2050;2;-3", casts, "2050 at 22 12, 0 at 0 0"},
      {670, "1;8;9;3;2.5;4", played, "player makes move 1 to 8 9 with 3 2.5 4"},
  });
  EXPECT_FALSE(ZQPlayerSkill::Instance().isAutoNormalAttack());
}

TEST_F(ResultEffectTest, TheGuideLineCountsTheKillsOfItsOwnRow) {
  useTables(
      {{"ectype/ectypebaseinfo", "iUniqueID,iMapID,bEnterFightUIIsOpen,iTaskNoGuideID\n1401,1401,1,13001\n"},
       {"ectype/ectypeflowpath",
        "iUniqueID,iFlowID,listICondition,listStrConditionParam,listIResult,listStrResultParam,"
        "strTaskGuideInfo\n1401,1,203,,686,9;313|,Toads %d of %d\n"
        "1401,2,102,go;1|,686,3;14001;14002|,Wolves %d of %d\n"}});
  logIn({.level = 30});
  play("task 13001");
  enter();
  client->wait(2);
  const auto line = [] { return text("uitaskarea", "text_maintaskdescription"); };
  run(601, "go;1");
  settle();
  EXPECT_EQ(line(), "Wolves 0 of 3");
  // The second row doesn't list the toad's 313, so three deaths count as two.
  for (const int monster : {Wolf, Toad, Boss}) spawn(monster).die();
  EXPECT_EQ(line(), "Wolves 2 of 3");
  // Run by hand, the result has no row to take a text from. The line keeps its old row, and the
  // next wolf makes it 3 of 3.
  run(686, "5;313");
  spawn(Wolf).die();
  EXPECT_EQ(line(), "Wolves 3 of 3") << "without a row it changes nothing";
}

}  // namespace
}  // namespace zq
