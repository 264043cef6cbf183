/*
 * Brings dungeons to an end in different ways and checks what the client reports, records and
 * shows. A test logs in with a small flow table, enters, runs results directly by their kind and
 * arrives in the next map; endReports then gives a line per report with the dungeon, a number and
 * the way it ended. The first outcome of a run decides, so the order of win, death, quit and
 * connection break matters. leaveUnanswered holds the server's answer back and so keeps the client
 * between report and departure.
 */
#include "EctypeTest.h"
#include "ectype/ZQBattleStatistic.h"
#include "headless/HeadlessActors.h"
#include "login/ZQGameSetting.h"
#include "manor/ZQManor.h"
#include "protocol/character_protocol.h"
#include "protocol/chat_protocol.h"
#include "protocol/friendspace_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/team_protocol.h"
#include "relation/ZQPresent.h"
#include "sample/servers/SampleWorld.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQSkillManager.h"
#include "team/ZQTeam.h"

namespace zq {
namespace {

using OutcomeTest = EctypeTest;

// Won as soon as the wolf has gone, in whichever way.
constexpr const char* kOneWolf =
    "1401,1,0,0,,,641;601,14001;30;25|boss;1,,\n1401,2,1,0,301;101,|0.5,604,,,\n";

TEST_F(OutcomeTest, StarsFollowTheMode) {
  logInWith(
      "",
      {{"ectype/ectypebaseinfo",
        "iUniqueID,iMapID,iPlayGameMode,iEctypeGoalID,strRaceVar,listFRaceMedalParam,bCopyCoordinate\n"
        "1401,1401,1,1401,,,0\n1402,1402,3,0,,,0\n1403,1403,2,0,laps,10;20;30;5,0\n1404,1404,3,0,,,1\n"}});
  const auto win = [&](int id, const std::string& variable, double seconds) {
    enter(id);
    run(601, variable);
    run(601, "lair;0.5");
    client->wait(seconds);
    run(639);
    arrive(Town);
  };
  // Mode 1 gives 1 for wolves at 3, and mode 2 gives 3 for 20 laps against the limits 10;20;30;5.
  // Grotto and Moonlit share mode 3, but 31 s give 2 and one second gives 0.
  win(Hollow, "wolves;3", 1);
  win(Grotto, "", 31);
  win(Gate, "laps;20", 1);
  win(Moonlit, "", 1);
  EXPECT_THAT(endReports(),
              ElementsAre("1401 1 finished", "1402 2 finished", "1403 3 finished", "1404 0 finished"));
  // The position goes along where bCopyCoordinate is 1, so the fourth report has it and the first
  // doesn't.
  EXPECT_FALSE(sent<EndSingleEctypeReqC2G>()[0].has_posx());
  EXPECT_EQ(sent<EndSingleEctypeReqC2G>()[3].posx(), 3.5);
}

TEST_F(OutcomeTest, EachRunBeginsAfreshAndAsItsRowSays) {
  logInWith("", {{"ectype/ectypebaseinfo",
                  "iUniqueID,iMapID,iPlayGameMode,bStoryEnterKeepPos,bIsBornAnimation\n"
                  "1401,1401,1,0,1\n1402,1402,1,1,0\n"}});
  const auto births = [] { return HeadlessActors::Instance().main()->births; };
  const int before = births();
  enter();
  client->wait(2);
  EXPECT_EQ(births(), before + 1);
  EXPECT_EQ(player().getPos(), ZQVector2(3.5, 3.5));

  // Leaves traces of the first run. The place must survive, because row 1402 keeps the position;
  // the damage, the reward monster and the direction must be gone after the next entry.
  ZQBattleStatistic::Instance().addStat(player().getID(), EBattleStatType::eDamage, 30);
  records().addRewardMonster();
  run(623, "20;15");
  player().setDir(200);
  enter(Grotto);
  client->wait(2);
  EXPECT_EQ(births(), before + 1);
  EXPECT_EQ(player().getPos(), ZQVector2(20, 15));
  EXPECT_NEAR(player().getDir().getAngle(), 45, 0.01);
  EXPECT_FALSE(ZQBattleStatistic::Instance().getStatData(player().getID()));
  EXPECT_EQ(records().getRewardMonster(), 0);
}

TEST_F(OutcomeTest, AQuitWinsNothingThoughItTakesTheMonstersAway) {
  logInWith(kOneWolf);
  // Unanswered, the quit leaves the player where he is, so the events below reach a dungeon that
  // has already been given up.
  leaveUnanswered<EndSingleEctypeReqC2G>();
  enter();
  client->wait(2);
  // After Cancel the wolf must still be there. After OK it goes, which is just what the flow would
  // take for a win.
  play("tap uiectypecontrol button_ectypecontrol4\ntap uimessagebox button_cancel");
  EXPECT_EQ(monsters().size(), 1u);
  play("tap uiectypecontrol button_ectypecontrol4\ntap uimessagebox button_ok");
  dungeon().onConditionEvent(EEctypeCondition::CONDITION_SCRIPT);
  for (const int kind : {604, 639, 626, 627}) run(kind, "1402");
  client->wait(3);
  EXPECT_FALSE(records().isFinish(Hollow) || isShown("uiectypefinish"));
  EXPECT_THAT(endReports(), ElementsAre("1401 0 quit"));
  // The report is still unanswered, so a reconnect sends it again with the same outcome.
  dungeon().onReconnect();
  settle();
  EXPECT_THAT(endReports(), ElementsAre("1401 0 quit", "1401 0 quit"));
}

TEST_F(OutcomeTest, AQuitThatIsConfirmedLateLeavesTheNextDungeonAlone) {
  logInWith("");
  leaveUnanswered<EndSingleEctypeReqC2G>();
  enter();
  // The question is opened in Hollow and answered in Grotto. It concerns Hollow alone, so Grotto
  // runs on and no second report goes out.
  play("wait 2\ntap uiectypecontrol button_ectypecontrol4");
  run(627, "1402");
  arrive(Grotto);
  play("wait 2\ntap uimessagebox button_ok\nwait 1");
  EXPECT_TRUE(dungeon().isRun());
  EXPECT_THAT(endReports(), ElementsAre("1401 0 finished"));
}

TEST_F(OutcomeTest, TheFirstOutcomeStands) {
  logInWith(kOneWolf);
  enter();
  client->wait(2);
  // Death is settled before the win is tried, once by a result and once directly. Neither replaces
  // the failure, which is reported as a quit.
  player().setHP(0);
  settle();
  run(603);
  dungeon().finish();
  client->wait(3);
  EXPECT_EQ(text("uiectypefailed", "text_home"), "Back to town (7)");
  EXPECT_FALSE(records().isFinish(Hollow) || isShown("uiectypefinish"));
  arrive(Town);
  EXPECT_FALSE(player().isDead());
  EXPECT_GT(player().getHP(), 0);

  enter();
  client->wait(2);
  run(603);
  settle();
  player().setHP(0);
  client->wait(2.2);
  EXPECT_TRUE(isShown("uiectypefinish"));
  EXPECT_FALSE(isShown("uiectypefailed") || isShown("uiectypecontrol") || isShown("uiectypecount"));
  leaveUnanswered<EndSingleEctypeReqC2G>();
  // Two taps and the passing time make one report while the answer is outstanding.
  play("tap uiectypefinish button_leave\nwait 2\ntap uiectypefinish button_leave\nwait 6");
  EXPECT_FALSE(player().isDead());
  EXPECT_THAT(endReports(), ElementsAre("1401 0 quit", "1401 1 finished"));
}

TEST_F(OutcomeTest, WhoeverTakesThePlayerOutTheyComeOutAlive) {
  logInWith("");
  leaveUnanswered<EndSingleEctypeReqC2G>();
  // Asks both the player object and the actor in the headless engine, since one could be revived
  // while the other still lies dead.
  const auto isAlive = [] { return !player().isDead() && !HeadlessActors::Instance().main()->dead; };
  const auto calledAway = [&](int map) {
    SampleWorld::Instance().changeMap(map);
    arrive(map);
    EXPECT_TRUE(isAlive() && player().getHP() > 0);
    EXPECT_FALSE(isShown("uiectypefailed"));
  };
  enter();
  player().setHP(0);
  play("await uiectypefailed");
  UpdateHPNtfG2C news;
  news.set_charid(Int64(player().getID()));
  news.set_hp(480);
  receive(news);
  calledAway(Town);

  enter();
  run(604);
  client->wait(1);
  // Read before the map changes, so the hit below carries an index from the dungeon and must not
  // kill the player in town.
  const int hit = player().getCurHPIndex();
  calledAway(Town);
  ZQSkillManager::Instance().postProcessHurtEvent(player().getID(), -20, 0, hit, 0, 0);
  EXPECT_TRUE(isAlive()) << "it was on its way when the dungeon ended";
  EXPECT_FALSE(records().isFinish(Hollow)) << "the server hasn't heard of it";

  // Killed when the win was already told.
  enter();
  run(639);
  player().setHP(0);
  client->wait(1);
  EXPECT_FALSE(isAlive());
  calledAway(2);

  enter();
  client->wait(2);
  player().setHP(0);
  play("await uiectypefailed\nwait 1");
  dungeon().start(Grotto);
  arrive(Grotto);
  EXPECT_TRUE(isAlive());
}

TEST_F(OutcomeTest, AReconnectEndsADungeonThatTheServerHasEnded) {
  logInWith("");
  enter();
  play("wait 2\ntap uiectypecontrol button_ectypecontrol4\nplaycs lair\ntap uimessagebox button_ok\nhiccup");
  client->wait(1);
  EXPECT_FALSE(isShown("uicutscene2")) << "it belongs to the dungeon that he has given up";
  arrive(Town);
  EXPECT_EQ(std::pair(player().getHP(), player().getHPMax()), std::pair(480, 500));
  EXPECT_EQ(HeadlessActors::Instance().main()->speed, 5);
}

TEST_F(OutcomeTest, AWinThatLeadsOnDuringABreakIsToldAfterIt) {
  logInWith("");
  enter();
  play("wait 2\nhiccup\nwait 0.1");
  // The win comes while the connection is away. It is reported once, and the player ends in town
  // and not in the dungeon that was named to follow.
  dungeon().finishAndChangeEctype(Grotto);
  arrive(Town);
  EXPECT_THAT(endReports(), ElementsAre("1401 0 finished"));
}

TEST_F(OutcomeTest, ABreakOnTheWayIntoADungeonHoldsNothingUp) {
  // It ends before the player arrives, after it, or just in time for the next one, which takes the answer to
  // his arrival.
  for (const auto& [moment, next] : {std::pair{0.1, 3.0}, {0.5, 3.0}, {0.3, 1.3}}) {
    // moment counts the seconds from the start to the first break, next those from there to the
    // second.
    logInWith("");
    dungeon().start(Hollow);
    client->wait(moment);
    play("hiccup");
    client->wait(next);
    play("hiccup\nwait 6");
    EXPECT_TRUE(dungeon().isSingle()) << moment;
    EXPECT_THAT(endReports(), IsEmpty()) << moment;
    EXPECT_EQ(player().getHPMax(), 500) << moment;
    EXPECT_EQ(HeadlessActors::Instance().main()->speed, 5) << moment;
  }
}

TEST_F(OutcomeTest, AHouseCallIsNoWin) {
  logInWith(kOneWolf + std::string("1401,3,0,0,210,5,,,,\n"));
  enter();
  client->wait(2);
  ChangeMapNtfG2C call;
  call.set_mapid(ZQManor::HouseMap);
  // The call takes the player away from the wolf. Neither that nor the interaction with 5, which
  // the added row waits for, may count as a win.
  receive(call);
  dungeon().onConditionEvent(EEctypeCondition::CONDITION_NPC_INTERACT, {5});
  client->wait(3);
  EXPECT_THAT(endReports(), IsEmpty());
  EXPECT_FALSE(records().isFinish(Hollow) || isShown("uiectypefinish"));
}

TEST_F(OutcomeTest, WhatThePlayerSetsWhileTheConnectionIsAwayStays) {
  logInWith("");
  // Changes a setting during a break and returns what was sent last. The 8 s cover the reconnect,
  // in which the server's copy must not undo the change.
  const auto excludeDuringABreak = [this](int button) {
    play("hiccup\nawait uiconnect");
    ZQAutoCombat::Instance().excludeSkillIndex(button, false);
    ZQGameSetting::Instance().reqSetGameSetting();
    client->wait(8);
    EXPECT_TRUE(ZQAutoCombat::Instance().isExcludedSkillIndex(button));
    return sent<SetGameSettingReqC2G>().back().excludeskill();
  };
  EXPECT_EQ(excludeDuringABreak(2), 1 << 2);
  enter();
  ZQGameSetting::Instance().reqGameSetting();  // the answer is lost
  // Both bits are sent: 1 << 2 is 4 and 1 << 3 is 8, together 12.
  EXPECT_EQ(excludeDuringABreak(3), 1 << 2 | 1 << 3);
  EXPECT_TRUE(dungeon().isSingle());
  GameSettingAckG2C copy;
  copy.set_excludeskill(1 << 5);
  receive(copy);
  EXPECT_TRUE(ZQAutoCombat::Instance().isExcludedSkillIndex(5));
}

TEST_F(OutcomeTest, GoodsStayOnSaleOverABreak) {
  logInWith("");
  enter();
  // Both shops are opened before a break and used after it without being opened anew, so their
  // goods have to outlast the reconnect.
  play(
      "tap uimainrole button_myself_head\ntap uipackage button_addmoney\nwait 1\nhiccup\nawait uiconnect\n"
      "wait 8\ntap uimallshop button_buy\nawait uimallbuydone Purse of Coins\ntap uimallmain button_close\n"
      "tap uipackage toggle_token\ntap uipackage uilist_token/[Money]/button_tokenshop\nwait 1\n"
      "tap uishop uilist_items/[Great Healing Draught]/toggle_chosen\nhiccup\nawait uiconnect\nwait 8\n"
      "tap uishop button_buy\nwait 1");
  EXPECT_EQ(text("uishop", "uilist_items/[Great Healing Draught]/text_store"), "4");
}

TEST_F(OutcomeTest, WordsOfAGiftThatABreakSwallowedGoWithNoOther) {
  logInWith("");
  enter();
  // The break loses the answer to this gift. The acknowledgement below belongs to another one and
  // must not set these words free.
  ZQPresent::Instance().reqSendGift({{421, 1}}, 5, "Only for the first");
  play("hiccup\nawait uiconnect\nwait 8");
  ASSERT_TRUE(dungeon().isSingle());
  receive(GiftAckG2C());
  for (const SayReqC2G& line : sent<SayReqC2G>()) EXPECT_NE(line.data().text(), "Only for the first");
}

TEST_F(OutcomeTest, AQuitRightAfterTheWinIsStillAWin) {
  logInWith(kOneWolf);
  enter();
  client->wait(2);
  run(603);
  client->wait(1);
  play("tap uiectypecontrol button_ectypecontrol4\ntap uimessagebox button_ok");
  arrive(Town);
  EXPECT_THAT(endReports(), ElementsAre("1401 1 finished"));
}

TEST_F(OutcomeTest, AFinishInTheEntryPassCountsAndIsSentAgainAfterAReconnect) {
  // The row has no conditions, so it fires on the first pass. It holds 604 twice, yet one report
  // goes out.
  logInWith("1401,1,0,0,,,604;601;604,0|boss;1|0,,\n");
  play("fbfinish\nwait 3");
  EXPECT_FALSE(isShown("uiectypefinish") || isShown("uiectypefailed"));
  enter();
  dungeon().onReconnect();
  arrive(Town);
  client->wait(3);
  EXPECT_THAT(endReports(), ElementsAre("1401 0 finished"));
  EXPECT_FALSE(isShown("uiectypefinish"));
}

TEST_F(OutcomeTest, ARunWithTooLittlePowerFailsUnrecordedAndTimeRunsOut) {
  // The player has less power than 99999, so 604 ends in a failure. iCloseTime counts minutes:
  // with 1 the second run lasts beyond 59 s and is over 3 s later.
  logInWith("",
            {{"ectype/ectypebaseinfo", "iUniqueID,iMapID,iEnterPowerNeed,iCloseTime\n1401,1401,99999,1\n"}});
  play("pet 1 10");
  enter();
  dungeon().onReconnect();
  run(604);
  client->wait(2.2);
  EXPECT_FALSE(records().isFinish(Hollow) || isShown("uiectypefinish"));
  play("tap uiectypefailed button_petstrengthen");
  arrive(Town);
  EXPECT_TRUE(isShown("uipetstrengthen"));
  leaveUnanswered<EndSingleEctypeReqC2G>();
  enter();
  client->wait(59);
  EXPECT_EQ(endReports().size(), 1u);
  client->wait(3);
  EXPECT_THAT(endReports(), ElementsAre("1401 0 quit", "1401 0 quit"));
}

TEST_F(OutcomeTest, OfflineTheSameAndTheDeadComeHomeAlive) {
  useTables({{"ectype/ectypeflowpath", flowTable(kOneWolf)}});
  play("await uilogin\ntap uilogin button_loginwindows\nawait uimapinfo Willowbrook\nwait 2");
  enter();
  client->wait(2);
  player().setHP(0);
  play("await uiectypefailed\ntap uiectypefailed button_home");
  arrive(Town);
  EXPECT_FALSE(player().isDead() || records().isFinish(Hollow));
  EXPECT_EQ(player().getHP(), player().getHPMax());
  enter();
  client->wait(2);
  run(603);
  // Nobody taps here: the countdown runs out by itself, and the next dungeon is offered in town.
  play("await uiectypefinish Continue (5)\nawait uiectypebattleenter Toad Grotto");
  EXPECT_EQ(scene().getMapID(), Town);
}

TEST_F(OutcomeTest, TheWayInDependsOnTeamAndOnWhoRunsTheDungeon) {
  logInWith("");
  dungeon().start(999);
  EXPECT_EQ(logged("not find ectypeinfo"), 1);
  enter(Gate);
  EXPECT_FALSE(dungeon().isSingle());
  EXPECT_THAT(sent<BeginSingleEctypeReqC2G>(), IsEmpty());
  play("map 1\nwait 4\nteaminvite\nawait uimessagebox\ntap uimessagebox button_ok\nwait 1");
  ASSERT_TRUE(ZQTeam::Instance().inTeam());

  leaveUnanswered<BeginSingleEctypeReqC2G>();
  // The starts come at 0, 1 and 3.1 s. The second falls too close to the first and is swallowed,
  // the third is sent, which makes two requests.
  for (const double pause : {1.0, 2.1, 1.2}) {
    dungeon().start(Hollow);
    client->wait(pause);
  }
  EXPECT_EQ(sent<BeginSingleEctypeReqC2G>().size(), 2u) << "a story asks nothing, and once";
  BeginSingleEctypeNtfG2C ntf;
  // Grotto asks about the team where Hollow didn't. The request follows once the team has been
  // left, and a refusal leaves the player in town.
  ntf.set_mapid(Grotto);
  receive(ntf);
  play("await uimessagebox Leave your team?\ntap uimessagebox button_ok\nwait 0.2");
  EXPECT_EQ(sent<QuitTeamReqC2G>().size(), 1u);
  EXPECT_EQ(sent<BeginSingleEctypeReqC2G>().back().ectypeid(), Grotto);
  BeginSingleEctypeAckG2C refusal;
  refusal.set_ectypeid(Grotto);
  refusal.set_result(EBeginSingleEctype::eBeginSingleEctype_LackTimes);
  receive(refusal);
  EXPECT_EQ(scene().getMapID(), Town);
}

}  // namespace
}  // namespace zq
