/*
 * Plays the tower screens in the sample game and checks both what they show and what the client
 * sends. A test speaks for the server through stand and endFloor, or acts as the player through
 * scripted lines of play, and then reads texts, lists and request counts. Windows and countdowns
 * run on game time, so the waits between two checks are part of what is tested. Request counts add
 * up over a whole test.
 */
#include "EctypeTest.h"
#include "ectype/ZQTower.h"
#include "ectype/uitower.h"
#include "login/ZQLogin.h"
#include "partner/ZQPartnerData.h"
#include "partner/ZQPartnerManager.h"
#include "protocol/ectype_protocol.h"
#include "protocol/partner_protocol.h"
#include "protocol/team_protocol.h"
#include "protocol/tower_protocol.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

class TowerTest : public EctypeTest {
 protected:
  static constexpr int kTower = 1410;

  TowerTest() { logIn({.level = 60}); }
  void stand(int floor, int highest) {
    SendTowerInfoNtfG2C ntf;
    ntf.mutable_towerdata().set_curfloor(floor);
    ntf.mutable_towerdata().set_maxfloor(highest);
    receive(ntf);
  }
  // The result is a plain int, so that a test can also send a value that opens no window, such as
  // 77. The highest floor stays 6 whatever floor is given.
  void endFloor(int result, int floor) {
    SendChallengeResultAckG2C ack;
    ack.set_result(result);
    ack.set_curfloor(floor);
    ack.set_maxfloor(6);
    receive(ack);
  }
  // The partner must have been given before, since its record is looked up by id. The share is
  // taken of 1000 points: 0.25 gives 250, and 1.5 gives 1500, which is above the maximum.
  static void wound(int id, double share) {
    ClientPartnerData record = ZQPartnerManager::Instance().getPartner(id)->getClientPartnerData();
    record.set_maxhp(1000);
    record.set_towerhp(static_cast<int>(1000 * share));
  }
  static int challenges() { return static_cast<int>(sent<ChallengeNextFloorReqC2G>().size()); }
};

TEST_F(TowerTest, TheStripAndTheMilestoneFollowTheClimb) {
  uitower::Instance().show();
  const struct {
    int floor, highest;
    const char *strip, *power, *reward;
  } cases[] = {
      {0, 0, "Floor 1: next|Floor 2|Floor 3", "200", "Reward for floor 5"},
      {1, 4, "Floor 1: passed|Floor 2: next|Floor 3", "300", "Reward for floor 5"},
      {2, 5, "Floor 2: passed|Floor 3: next|Floor 4", "400", "Reward for floor 10"},
      {7, 7, "Floor 6: passed|Floor 7: next|???", "", "Reward for floor 10"},
  };
  for (const auto& [floor, highest, strip, power, reward] : cases) {
    stand(floor, highest);
    EXPECT_EQ(text("uitower", "text_levelbefore") + "|" + text("uitower", "text_level") + "|" +
                  text("uitower", "text_levelnext"),
              strip);
    EXPECT_EQ(sees("uitower", "group_normal"), floor >= 2);
    EXPECT_EQ(text("uitower", "text_power"), power);
    EXPECT_EQ(text("uitower", "text_reward"), reward);
    EXPECT_EQ(column("uitower", "uilist_reward", "text_num"),
              highest < 5 ? std::vector<std::string>({"5", "2"}) : std::vector<std::string>());
  }
}

TEST_F(TowerTest, ASweepAsksFloorByFloorUntilItIsStopped) {
  play("towerday 5\nwait 0.2");
  uitower::Instance().show();
  // Two floors are swept in the 1.6 seconds before the stop. The 3 seconds after it would be long
  // enough for more, so floor 2 proves that nothing further was asked.
  play("tap uitower button_yellow\ntap uitower button_sweep\nwait 1.6\ntap uitower button_stop\nwait 3");
  EXPECT_EQ(ZQTower::Instance().nCurFloor, 2);
  EXPECT_EQ(text("uitower", "text_title_enter"), "Challenge floor 3");
  play("tap uitower button_sweep\nwait 6");
  // The first sweep asked twice and the second asks for 3, 4 and 5. The list holds the second
  // sweep alone.
  EXPECT_EQ(sent<SweepTowerReqC2G>().size(), 5u);
  EXPECT_THAT(column("uitower", "uilist_sweep", "uilist_sweep_reward/0/text_num"),
              ElementsAre("3", "4", "5"));
  EXPECT_EQ(control("uitower", "uilist_sweep").centredRow, 2);
  EXPECT_TRUE(sees("uitower", "text_close") && !sees("uitower", "text_stop"));
  play("tap uitower button_stop\ntap uitower button_sweep");
  EXPECT_TRUE(toast("can be swept"));
  play("tap uitower button_close\nwait 1");
  uitower::Instance().show();
  settle();
  EXPECT_FALSE(sees("uitower", "group_restart"));
  EXPECT_EQ(sent<TowerOpenUINtfC2G>().size(), 1u);
}

TEST_F(TowerTest, TheWayInTakesALivingTeamAndABuff) {
  leaveUnanswered<ChallengeNextFloorReqC2G>();
  uitower::Instance().show();
  play("tap uitower button_enter");
  EXPECT_TRUE(toast("None of your partners"));
  play("partner 101\npartner 102\npartner 103\npartner 104\npartner 105\nwait 0.3");
  wound(101, 0), wound(102, 0.25), wound(103, 1.5);
  play("tap uitower button_buff\ntap uitower uilist_buff/[Keen Edge]/button_yes\nwait 0.2");
  // The buff is picked a second time before it is confirmed, and the count below stays at one
  // request. The entry is now refused because the team is empty.
  play(
      "tap uitower uilist_buff/[Keen Edge]/button_yes\ntap uitower button_confirm\ntap uitower button_enter");
  EXPECT_TRUE(toast("at least one partner"));
  EXPECT_EQ(sent<TowerBuffSelectReqC2G>().size(), 1u);

  const auto put = [&](const char* name, const char* state = "on") {
    play(formatText("toggle uitowerpartner uilist_partnerlist/[%s]/toggle_puton %s\nwait 0.2", name, state));
  };
  const auto team = [] { return column("uitowerpartner", "uilist_teampartner", "text_name"); };
  play("tap uitower uilist_partner/1/button_changepartner");
  put("Bram");
  EXPECT_TRUE(toast("has fallen in the tower"));
  put("Yarrow"), put("Lark"), put("Sable");
  // The next step needs a full team, so the test stops here if the limit is not 3. The fourth
  // partner's toggle must end up off.
  ASSERT_EQ(ZQPartnerManager::Instance().getMaxBattleCount(), 3);
  put("Corvin");
  EXPECT_FALSE(control("uitowerpartner", "uilist_partnerlist/[Corvin]/toggle_puton").GetToggleOn());
  EXPECT_THAT(team(), ElementsAre("Yarrow", "Lark", "Sable"));
  play("tap uitowerpartner uilist_teampartner/0/button_putoff\nwait 0.2");
  // Taking off row 0 moves the others up. The team list shows 1500 of 1000 as 100.0%, while the
  // tower screen below shows it as 150.0%.
  EXPECT_THAT(column("uitowerpartner", "uilist_teampartner", "text_p"), ElementsAre("100.0%", "25.0%"));
  play("tap uitowerpartner button_teamok\nwait 0.2");
  EXPECT_THAT(ZQPartnerManager::Instance().getTowerList(), ElementsAre(103, 102));
  EXPECT_EQ(text("uitower", "uilist_partner/0/text_p"), "150.0%");
  EXPECT_TRUE(sees("uitower", "uilist_partner/2/image_add"));

  // A working team that was given up changes neither the next one nor the roster's.
  play("tap uitower button_enter");
  // This would make the team Sable and Yarrow, but the close button drops it. The challenge is
  // sent by the OK button, not by the opening of the team window.
  put("Lark", "off"), put("Yarrow");
  play("tap uitowerpartner button_teamclose\ntap uitower button_enter\nwait 0.2");
  EXPECT_THAT(team(), ElementsAre("Lark", "Sable"));
  EXPECT_EQ(challenges(), 0);
  play("tap uitowerpartner button_teamok\nwait 0.2");
  EXPECT_EQ(challenges(), 1);

  ZQTower::Instance().reset();
  play("tap uitower button_enter\nwait 0.2");
  EXPECT_FALSE(isShown("uitowerpartner")) << "another role has chosen no buff yet";
  EXPECT_EQ(challenges(), 1);
}

TEST_F(TowerTest, TheBuffIsPointedOutAndAPlayersTeamIsLeftFirst) {
  leaveUnanswered<ChallengeNextFloorReqC2G>();
  play("partner 101\nteaminvite\nawait uimessagebox\ntap uimessagebox button_ok\nwait 1");
  uitower::Instance().show();
  play("wait 0.2\ntap uitower button_enter\nwait 0.2");
  EXPECT_THAT(screen("uitower") + screen("uinovicehelp"), HasSubstr("Choose a blessing for the climb."));
  play("tap uitower button_buff\ntap uitower uilist_buff/[Keen Edge]/button_yes\nwait 0.2");
  play("tap uitower button_confirm");
  // Cancel comes first because the counts add up: it must leave both at 0, and OK then brings one
  // request to quit the team and one challenge.
  for (const auto& [answer, count] : {std::pair{"cancel", 0}, {"ok", 1}}) {
    play(formatText("tap uitower button_enter\ntap uimessagebox button_%s\nwait 1", answer));
    EXPECT_EQ(std::ssize(sent<QuitTeamReqC2G>()), count);
    EXPECT_EQ(challenges(), count);
  }
}

TEST_F(TowerTest, TheRankingLeadsBackToTheTower) {
  uitower::Instance().show();
  play("tap uitower button_ranklist\nwait 1");
  EXPECT_FALSE(isShown("uitower"));
  play("tap uirank button_close\nwait 1");
  EXPECT_TRUE(isShown("uitower"));
}

TEST_F(TowerTest, APassedFloorAsksForTheNextOnceUnlessAButtonStopsIt) {
  leaveUnanswered<ChallengeNextFloorReqC2G>();
  leaveUnanswered<LeaveEctypeReqC2G>();
  endFloor(ETowerOperateResult::eTowerOperate_Success, 3);
  play("screen uitowerpassed\nexpect Floor 3 passed\nexpect Next floor (5)\nwait 4.5");
  EXPECT_EQ(challenges(), 0);
  client->wait(4);
  EXPECT_EQ(challenges(), 1);
  // The 7 seconds outlast the countdown of 5. The next button therefore adds one challenge and not
  // two, and the other two buttons add none.
  for (const auto& [button, count] : {std::pair{"next", 2}, {"home", 2}, {"partner", 2}}) {
    endFloor(ETowerOperateResult::eTowerOperate_Success, 4);
    play(formatText("tap uitowerpassed button_%s\nwait 7", button));
    EXPECT_EQ(challenges(), count) << button;
  }
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 1u);
  EXPECT_TRUE(isShown("uitowerpartner"));
}

TEST_F(TowerTest, ALostFloorShowsLateAndOnlyInTheTower) {
  // The window comes 5 seconds after a death and 3 after the time ran out, and the checks lie 0.2
  // seconds before and after that moment. Floor 2 is the last one passed, so the lost one is floor
  // 3.
  for (const auto& [result, delay] :
       {std::pair<int, double>{ETowerOperateResult::eTowerOperate_FailedByDead, 5},
        {ETowerOperateResult::eTowerOperate_FailedByOutOfTime, 3}}) {
    enter(kTower);
    endFloor(result, 2);
    client->wait(delay - 0.2);
    EXPECT_FALSE(isShown("uitowerfailed"));
    play("wait 0.4\nscreen uitowerfailed\nexpect Floor 3 lost\nexpect Leave the tower (9)\nwait 8");
    EXPECT_EQ(scene().getMapID(), kTower);
    arrive(Town);
  }
  enter(kTower);
  endFloor(ETowerOperateResult::eTowerOperate_FailedByDead, 2);
  play("map 1\nwait 7");
  endFloor(77, 4);
  client->wait(6);
  EXPECT_FALSE(isShown("uitowerfailed") || isShown("uitowerpassed"));
  EXPECT_EQ(ZQTower::Instance().nCurFloor, 4);
}

TEST_F(TowerTest, ALostFloorOffersTheWayOutUntilThePlayerIsOut) {
  leaveUnanswered<LeaveEctypeReqC2G>();
  enter(kTower);
  endFloor(ETowerOperateResult::eTowerOperate_FailedByDead, 2);
  // The delay of 5 seconds and the countdown after it both end within these 16, so one request
  // goes out without a tap.
  client->wait(16);
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 1u);
  play("tap uitowerfailed button_home\nwait 1");
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 2u);
  EXPECT_TRUE(isShown("uitowerfailed"));
  play("map 1\nwait 4");
  EXPECT_FALSE(isShown("uitowerfailed"));
  // Told too late.
  endFloor(ETowerOperateResult::eTowerOperate_FailedByDead, 2);
  play("await uitowerfailed\ntap uitowerfailed button_home\nwait 1");
  EXPECT_FALSE(isShown("uitowerfailed"));
}

TEST_F(TowerTest, ABreakLeavesTheResultInTheTower) {
  enter(kTower);
  endFloor(ETowerOperateResult::eTowerOperate_FailedByDead, 2);
  play("hiccup\nwait 6\nscreen uitowerfailed\nexpect lost");
  // It can't leave without a connection.
  play("wait 7.5\nhiccup\nwait 5\ntap uitowerfailed button_home");
  arrive(Town);

  // The connection breaks after the partner button was tapped, and the role comes back either in
  // the tower or in the town. In the tower the result window returns and still has the statistics
  // sent before it; in the town it must stay away.
  for (const int map : {kTower, static_cast<int>(Town)}) {
    enter(kTower);
    EctypeEndNtfG2C statistics;
    statistics.add_playerstatisticslist().set_damage(Int64(300));
    receive(statistics);
    endFloor(ETowerOperateResult::eTowerOperate_Success, 3);
    play("tap uitowerpassed button_partner\nhiccup");
    if (map != kTower) SampleWorld::Instance().changeMap(map);
    arrive(map);
    client->wait(5);
    EXPECT_EQ(isShown("uitowerpassed"), map == kTower);
    if (map != kTower) continue;
    play("tap uitowerpassed button_detail");
    EXPECT_THAT(column("uiectypestatistics", "uilist_player", "text_damage"), ElementsAre("300"));
  }

  enter(kTower);
  endFloor(ETowerOperateResult::eTowerOperate_Success, 3);
  // The next floor was already asked for before the break, so the old result must not come back
  // with the connection.
  play("tap uitowerpassed button_next\nhiccup\nawait uiconnect\nwait 8");
  EXPECT_EQ(scene().getMapID(), kTower);
  EXPECT_FALSE(isShown("uitowerpassed")) << "this is the next floor";

  endFloor(ETowerOperateResult::eTowerOperate_FailedByDead, 2);
  // Logging out within the 5 seconds must cancel the window that is still due.
  ZQLogin::Instance().quitToLogin();
  client->wait(6);
  EXPECT_FALSE(isShown("uitowerfailed"));
}

}  // namespace
}  // namespace zq
