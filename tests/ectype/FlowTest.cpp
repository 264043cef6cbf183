/*
 * Tests the flow tables that steer a dungeon: rows of conditions which, once met, run results and
 * open the rows behind them. Most tests write a small table, enter the Hollow, cause events with
 * run, spawn and die, and read from variables which rows have fired. Time matters as well as
 * order, because some conditions look at clocks and are checked as frames pass, while a monster's
 * death is handled at once. The later tests cover what outlives a dungeon: reports, closing words,
 * scripts and a table that is reloaded.
 */
#include <fstream>

#include "EctypeTest.h"
#include "ectype/ZQCsvEctypeFlowPath.h"
#include "ectype/ZQEctypeScript.h"
#include "protocol/other_protocol.h"

namespace zq {
namespace {

class FlowTest : public EctypeTest {
 protected:
  // A row that counts its firings in the variable of its number.
  static std::string row(int flow, const std::string& conditions, const std::string& values, int front = 0,
                         bool loop = false, const std::string& arrow = ",") {
    // row(1, "102", "v;2") gives "1401,1,0,0,102,v;2|,618,1;1|,,". Result 618 adds 1 to the
    // variable named "1", so a row that fires twice counts 2.
    return formatText("1401,%d,%d,%d,%s,%s|,618,%d;1|,%s\n", flow, front, int{loop}, conditions, values, flow,
                      arrow);
  }
  static int fired(int flow) { return static_cast<int>(dungeon().getVar(std::to_string(flow))); }
  static std::vector<int> allFired() {
    std::vector<int> flows;
    // Rows numbered 30 or higher would go unnoticed here.
    for (int flow = 1; flow < 30; ++flow)
      if (fired(flow)) flows.push_back(flow);
    return flows;
  }
};

TEST_F(FlowTest, TheStartFiresWhatHoldsAndSkipsCodesThatBuildNothing) {
  // Row 4 has codes that build no condition and fires like a row without any. Row 9 waits for a
  // front row that doesn't exist. Row 13 needs both of its conditions and 203 doesn't hold. Row 14
  // stands twice and the later one counts, or it would fire.
  logInWith(row(1, "", "") + row(2, "204", "") + row(3, "203", "") + row(4, "205;206;0;999", "") +
            row(5, "209", "0;1") + row(6, "209", "1402;1") + row(7, "209", "1402;0") + row(8, "", "", 1) +
            row(9, "", "", 77) + row(10, "301", "") + row(11, "105", "v;1") + row(12, "105", "v;0") +
            row(13, "204;203", "|") + row(14, "", "") + row(14, "203", ""));
  enter();
  EXPECT_THAT(allFired(), ElementsAre(1, 2, 4, 5, 7, 8, 10, 11));
  client->wait(1);
  // Still 1 a second later: a row that isn't a loop fires once.
  EXPECT_EQ(fired(1), 1);
}

TEST_F(FlowTest, EachConditionFiresAtItsOwnMoment) {
  // Rows 12 and 13 also wait for hunt, because a map without monsters already meets 301 at the
  // start.
  logInWith(row(1, "102", "v;2") + row(2, "103", "v;3") + row(3, "201", "20;20;2") +
            row(4, "202", "22;10;25;12") + row(5, "207", "11") + row(6, "208", "11") +
            row(7, "210;102", "5|open;1") + row(8, "303", "14002") + row(9, "1", "gate;2") +
            row(10, "104", "1") + row(11, "101", "20") + row(12, "302;102", "14001|hunt;1") +
            row(13, "301;102", "|hunt;1"));
  enter();
  using Kind = EEctypeCondition;
  const auto event = [](int kind, int id) { dungeon().onConditionEvent(kind, {id}); };
  // Each step names the row it newly fires, or 0 for none. The near misses show the limits: 22;20
  // lies exactly 2 from the centre 20;20 and is outside, 21.9;20 is inside, and 25;12 on the
  // corner of the rectangle counts as inside.
  const struct {
    std::function<void()> act;
    int fires;
  } steps[] = {
      {[] { run(601, "v;2.5"); }, 0},
      {[] { run(618, "v;0.5"); }, 2},
      {[] { run(601, "v;2"); }, 1},
      {[] { run(623, "22;20"); }, 0},
      {[] { run(623, "21.9;20"); }, 3},
      {[] { run(623, "25.1;12"); }, 0},
      {[] { run(623, "25;12"); }, 4},
      {[&] { event(Kind::CONDITION_PLAYER_USESKILL, 12); }, 0},
      {[&] { event(Kind::CONDITION_PLAYER_USESKILL, 11); }, 5},
      {[&] { event(Kind::CONDITION_PLAYER_USEITEM, 11); }, 6},
      {[&] {
         // Having talked to 5 earlier doesn't count once 6 has been talked to; the next step talks
         // to 5 again.
         event(Kind::CONDITION_NPC_INTERACT, 5), event(Kind::CONDITION_NPC_INTERACT, 6), run(601, "open;1");
       },
       0},
      {[&] { event(Kind::CONDITION_NPC_INTERACT, 5); }, 7},
      {[] { spawn(Wolf), spawn(Wolf), spawn(Toad), spawn(Boss), run(601, "hunt;1"), monsters()[1]->die(); },
       0},
      {[] { run(624, "14002"); }, 8},
      {[] { run(636, "14001"); }, 12},
      {[] { run(603); }, 13},
      {[&] { run(502, "gate"), run(504), client->wait(0.5); }, 0},
      {[&] { client->wait(0.5); }, 10},
      {[&] { client->wait(0.8); }, 9},
      {[&] { client->wait(19.5 - dungeon().getPassedTime()); }, 0},
      {[&] { client->wait(0.5); }, 11},
  };
  std::vector<int> expected;
  for (const auto& [act, fires] : steps) {
    act();
    settle();
    // allFired lists the rows in ascending order, so the new one is put in its sorted place.
    if (fires) expected.insert(std::ranges::upper_bound(expected, fires), fires);
    ASSERT_EQ(allFired(), expected);
  }
}

TEST_F(FlowTest, LoopsArmAgainAndTheArrowFollowsTheFirstRowThatIsDue) {
  logInWith(row(1, "2", "1.95", 0, true) + row(2, "304", "14001;3", 0, true) +
            row(3, "102", "go;1", 0, false, "5,5") + row(4, "203", "", 3, true, "6,6") +
            row(5, "102", "go;2", 3, false, "7,8") + row(6, "304", "14001;2", 5) +
            row(7, "203", "", 3, false, "9,10"));
  enter();
  client->wait(4.3);
  // At 1.95 and 3.9 seconds; the third would come at 5.85.
  EXPECT_EQ(fired(1), 2);
  // The toads don't count. The third wolf fires row 2, and the count isn't reset, so the fourth
  // fires it again.
  for (const int firings : {0, 0, 1, 2}) {
    spawn(Toad).die();
    spawn(Wolf).die();
    EXPECT_EQ(fired(2), firings);
  }
  EXPECT_EQ(fired(1), 2) << "the passes of events gather no time";
  EXPECT_FALSE(dungeon().getNowSeekPos());
  run(601, "go;1");
  settle();
  // Row 3 has fired and opened rows 4, 5 and 7. Row 4 is a loop and is passed over, so row 5 gives
  // the arrow until it fires too.
  EXPECT_EQ(dungeon().getNowSeekPos(), ZQVector2(7, 8));
  run(601, "go;2");
  settle();
  EXPECT_EQ(dungeon().getNowSeekPos(), ZQVector2(9, 10));
  EXPECT_EQ(fired(6), 1) << "deaths before the front flow count";
}

TEST_F(FlowTest, NoWavesGatherWhileThePhoneSleeps) {
  logInWith(row(1, "2", "1.95", 0, true));
  enter();
  client->wait(1);
  client->sleep(100);
  client->wait(4.3);
  // The 100 seconds would be good for some 50 firings but bring only one; the 4.3 seconds awake
  // after them add two.
  EXPECT_EQ(fired(1), 3);
}

TEST_F(FlowTest, QueuedMonstersAreUnseenInTheirOwnPassAndCountedOnce) {
  logInWith("1401,1,0,0,102,go;1|,641;645,14001;30;25|313;30;25;2;0;4,,\n" + row(2, "301", "", 1) +
            row(3, "301;101", "|1", 1) + "1401,4,0,1,203,,602;644,\"14001;5;5|5,5;2;7,3;8,2\",,\n");
  enter();
  run(601, "go;1");
  client->wait(2);
  // Row 2 wants a map without monsters and fires in the pass in which row 1 queues its own. Row 3
  // wants the same a second later, when they are standing, and doesn't fire.
  EXPECT_THAT(allFired(), ElementsAre(2));
  EXPECT_EQ(monsters().size(), 5u);
  // 5 monsters stand but 11 are counted, as row 4 is included although it hasn't fired, and its
  // loop counts once.
  EXPECT_EQ(dungeon().getAddMonsterCount(), 11);
}

TEST_F(FlowTest, AMonsterThatItsDungeonRemovesAtItsDeathStillDrops) {
  logInWith(
      "1401,1,0,1,303,14001,636;603;618,14001|0|1;1,,\n1401,2,0,0,303,14002,639,,,\n"
      "1401,3,0,0,203,,602,14001,,\n");
  enter();
  const std::int64_t wolf = spawn(Wolf).getID();
  spawn(Wolf), spawn(Toad);
  ZQActorManager::Instance().findActorByID(wolf)->setHP(0);
  // The second wolf goes with the first through 636 and doesn't fire the loop again.
  EXPECT_EQ(fired(1), 1);
  ASSERT_EQ(monsters().size(), 1u);
  EXPECT_TRUE(monsters()[0]->isDead());
  EXPECT_EQ(records().getRewardMonster(), 2);
  client->wait(1);
  // This death takes every actor away while they are being walked.
  spawn(Boss), spawn(Toad);
  run(603);
  EXPECT_THAT(monsters(), IsEmpty());
  arrive(Town);
  EXPECT_THAT(endReports(), ElementsAre("1401 0 finished"));
}

TEST_F(FlowTest, ADeathMayLeadIntoTheNextDungeon) {
  logInWith("1401,1,0,0,303,14001,627;618,1402|1;1,,\n" + row(2, "", "", 1) + "1402,1,0,0,,,601,here;7|,,\n");
  // The move to the next dungeon must not wait for the server's answer to the end report.
  leaveUnanswered<EndSingleEctypeReqC2G>();
  enter();
  client->wait(1);
  spawn(Wolf).die();
  // 627 already leads away, yet the result after it and the row behind it still run in the old
  // dungeon.
  EXPECT_THAT(allFired(), ElementsAre(1, 2));
  arrive(Grotto);
  EXPECT_EQ(dungeon().getVar("here"), 7);
  EXPECT_THAT(endReports(), ElementsAre("1401 0 finished"));

  // Without a start in between, and still one that can be won.
  run(626, "1401");
  arrive(Hollow);
  // The variables start afresh with the new dungeon.
  EXPECT_EQ(dungeon().getVar("here"), 0);
  run(604);
  client->wait(2.2);
  EXPECT_TRUE(isShown("uiectypefinish"));
}

TEST_F(FlowTest, TheRowsBehindTheLastStepOfAWonDungeonCount) {
  for (const char* end : {"639,", "627,1402"}) {
    // The text in end fills two columns, the results and their values. Row 2 tries to end the
    // dungeon again with 639, which must not send a second report, while its 7 points still have
    // to be sent.
    logInWith(
        formatText("1401,1,0,0,303,14001,%s,,\n1401,2,1,0,301,,639;647,|7,,\n1401,3,1,0,203,,,,5,5\n", end));
    enter();
    spawn(Wolf).die();
    const auto points = sent<SingleEctypeOfflinePointNtfC2G>();
    ASSERT_EQ(points.size(), 1u) << end;
    EXPECT_EQ(std::pair(points[0].ectypeid(), points[0].pointnumber()), std::pair(1401, 7)) << end;
    EXPECT_THAT(endReports(), ElementsAre("1401 0 finished")) << end;
    EXPECT_FALSE(dungeon().getNowSeekPos()) << end;
  }
}

TEST_F(FlowTest, TheClosingWordsOfAWonDungeonGoOnBehindIt) {
  // The words of 615 may stand before or after the result that ends the dungeon. The next dungeon
  // stays halted until they are tapped away; in the town nothing runs afterwards either.
  for (const auto& [end, map] : {std::pair{"615;639,14001|", int{Town}},
                                 {"615;627,14001|1402", Grotto},
                                 {"627;615,1402|14001", Grotto}}) {
    logInWith(formatText("1401,1,0,0,303,14001,%s,,\n", end));
    enter();
    spawn(Wolf).die();
    arrive(map);
    client->wait(1);
    EXPECT_TRUE(isShown("uitaskdialog")) << end;
    EXPECT_FALSE(dungeon().isRun()) << end;
    play("tap uitaskdialog button_continue\nwait 1");
    EXPECT_EQ(dungeon().isRun(), map == Grotto);
  }
}

TEST_F(FlowTest, AScriptHearsOfEventsAfterTheFlow) {
  // A struct inside a function can't use its ordinary local variables, hence static. create
  // assigns the list anew.
  static std::vector<std::string> heard;
  struct Script : ZQEctypeScript {
    void create() override { heard = {formatText("create %d", int{dungeon().isRun()})}; }
    void onPlayerEnter() override { heard.push_back("enter"); }
    void main() override { dungeon().addVar("mains", 1); }
    void onMonsterDead(int monster, std::int64_t actor) override {
      heard.push_back(formatText("%d %d %d", monster, actor, fired(1)));
    }
  };
  logInWith(row(1, "303", "14001"),
            {{"ectype/ectypebaseinfo",
              "iUniqueID,iMapID,strClientDrovName\n1401,1401,test\n1402,1402,lost\n1403,1403,\n"}});
  ZQEctypeScriptRegistry::Instance().add("test", std::make_unique<Script>());
  enter();
  client->wait(1.05);
  // About ten calls of main a second.
  EXPECT_NEAR(dungeon().getVar("mains"), 11, 1);
  ZQActor& wolf = spawn(Wolf);
  wolf.die();
  // The last 1 shows that row 1 had already fired when the script heard of the death.
  EXPECT_THAT(heard, ElementsAre("create 0", "enter", formatText("14001 %d 1", wolf.getID())));
  enter(Grotto);
  client->wait(1);
  enter(Gate);
  spawn(Wolf).die();
  EXPECT_EQ(heard.size(), 3u);
  // The Grotto names a script that nobody registered and logs a failure; the Gate names none and
  // logs nothing.
  EXPECT_EQ(logged("start ectype failed : "), 1);
  EXPECT_EQ(logged("start ectype failed : lost"), 1);
}

TEST_F(FlowTest, AReloadedTableServesTheNextRunAndOldRowsStayValid) {
  logInWith(row(1, "102", "go;1") + row(2, "203", "", 1, false, "7,8"));
  enter();
  const std::string file = "gameconfig/table/ectype/ectypeflowpath.data";
  const std::string other =
      packTables("ectype.reload", {{"ectype/ectypeflowpath", flowTable(row(5, "", ""))}});
  std::filesystem::copy_file(other + file, game + file, std::filesystem::copy_options::overwrite_existing);
  play("reload");
  // The running dungeon keeps the rows it started with: row 1 fires and row 2 shows its arrow,
  // though neither is in the new table.
  run(601, "go;1");
  client->wait(1);
  EXPECT_EQ(dungeon().getNowSeekPos(), ZQVector2(7, 8));
  dungeon().reqQuit();
  arrive(Town);
  enter();
  EXPECT_THAT(allFired(), ElementsAre(5));

  // The temporary stream closes at the end of this statement, so the text is on disk before the
  // reload reads it.
  std::ofstream(game + file) << "short";
  EXPECT_FALSE(dungeon().reloadEctypeFlowPath());
  std::filesystem::remove(game + file);
  EXPECT_FALSE(dungeon().reloadEctypeFlowPath());
  EXPECT_EQ(logged("not found : "), 1);
  // After both failed reloads the rows of the last good table are still there.
  EXPECT_TRUE(ZQCsvEctypeFlowPathManager::Instance().getDataByUniqueID_FlowID(Hollow, 5));
}

}  // namespace
}  // namespace zq
