/*
 * Plays the server for several side activities: a message is built by hand and given to receive,
 * and the headless controls are then read back. Taps and waits go through the scripts of play, and
 * sent returns the requests that the client has made. Within a test the steps build on each other,
 * since windows and managers keep what earlier messages told them.
 */
#include "EctypeTest.h"
#include "actor/ZQActorMain.h"
#include "ectype/ZQCsvTreasure.h"
#include "ectype/ZQSpecFbEnter.h"
#include "ectype/ZQTreasureMap.h"
#include "ectype/uitreasure.h"
#include "ectype/uiwildkillmonster.h"
#include "protocol/activity_protocol.h"
#include "protocol/arena_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/player_protocol.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorSkill.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"

namespace zq {
namespace {

class HuntTest : public EctypeTest {
 protected:
  HuntTest() { logIn({.level = 30}); }
  // Loops count from 1 but list rows from 0, so loop 1, the one marked as fetched, becomes row 0.
  // The colour tag in the names is there for the window to strip.
  void loops(int current, int challengers) {
    MaterialInfoNtfG2C ntf;
    ntf.set_currentloop(current);
    for (int loop = 1; loop <= challengers; ++loop) {
      ArenaTeamData team = ntf.add_teamdata();
      team.mutable_playerdata().mutable_playerinfo().set_name(formatText("<color=red>Rook%d", loop));
      team.set_isfetched(loop == 1);
    }
    receive(ntf);
  }
  // The fighter comes by value, yet what is set here reaches the message that the caller sends, so
  // it works as a handle to the entry just added.
  static void addFighter(FighterStatistics fighter, int id, const std::string& owner, int damage) {
    fighter.set_id(id);
    fighter.set_profession(1);
    fighter.set_name(owner);
    fighter.set_mastername(owner);
    fighter.set_damage(Int64(damage));
  }
  // Hidden groups are skipped, so a page with fewer than three grounds gives a shorter string. A
  // star marks the recommended ground.
  static std::string areas() {
    std::string all;
    for (const std::string group : {"group_area01", "group_area02", "group_area03"})
      if (sees("uiwildkillmonster", group))
        all += text("uiwildkillmonster", group + "/text_mapname") +
               (sees("uiwildkillmonster", group + "/group_recommanded") ? "*" : "") +
               (sees("uiwildkillmonster", group + "/group_pk") ? "!" : "") + "|";
    return all;
  }
};

TEST_F(HuntTest, TheLoopsListEndsWithTheServersChallengersAndShowsNoMarkup) {
  // Loop 5 is current, so row 4 is centred. Row 1 has been passed without its reward being
  // fetched, row 0 was fetched, and row 5 still lies ahead.
  loops(5, 6);
  HeadlessControl& list = control("uispecfbenter", "uilist_round");
  EXPECT_EQ(std::pair(list.rowCount(), list.centredRow), std::pair(6, std::optional(4)));
  EXPECT_THAT(text("uispecfbenter", "uilist_round/4/text_name"),
              testing::AllOf(HasSubstr("Rook5"), Not(HasSubstr("<color"))));
  EXPECT_TRUE(sees("uispecfbenter", "uilist_round/1/group_reward") &&
              sees("uispecfbenter", "uilist_round/5/group_future"));
  EXPECT_FALSE(sees("uispecfbenter", "uilist_round/0/group_reward") ||
               sees("uispecfbenter", "uilist_round/4/group_pet"));

  play("tap uispecfbenter uilist_round/1/button_getreward\nwait 0.2");
  EXPECT_EQ(sent<MaterialGetRewardReqC2G>().at(0).loop(), 2);
  EXPECT_TRUE(sees("uispecfbenter", "uilist_round/1/group_reward")) << "it was refused";
  MaterialGetRewardAckG2C ack;
  ack.set_loop(2);
  // More than 32 bits can hold, so a narrowing on the way from the message to the label would
  // show.
  ack.set_gainmoney(Int64(5'000'000'000));
  receive(ack);
  EXPECT_FALSE(sees("uispecfbenter", "uilist_round/1/group_reward"));
  EXPECT_EQ(text("uispecfbenter", "text_money"), "5000000000");

  loops(99, 6);
  EXPECT_EQ(list.centredRow, 5) << "past the last loop";
  loops(5, 2);
  EXPECT_EQ(list.rowCount(), 2);
  loops(1, 1);
  EXPECT_THAT(column("uispecfbenter", "uilist_round", "text_round"),
              ElementsAre("Round 1", "Round 2", "Round 3", "Round 4", "Round 5", "Round 6"));
  play("tap uispecfbenter uilist_round/3/button_rewardfuture");
  EXPECT_TRUE(isShown("uirewardpreview"));
}

TEST_F(HuntTest, TheEndScreenSortsTheSidesAndCountsUpEvenSmallDamage) {
  const std::string own = std::to_string(player().getID());
  EctypeEndNtfG2C end;
  end.set_result(EEctypeResult::eEctypeResult_Success);
  addFighter(end.add_playerstatisticslist(), 0, "Rook", 20);
  addFighter(end.add_playerstatisticslist(), 0, "Heron", 40);
  addFighter(end.add_partnerstatisticslist(), 101, "7", 35);
  addFighter(end.add_partnerstatisticslist(), 102, own, 30);
  addFighter(end.add_petstatisticslist(), 1, own, 30);
  receive(end);
  EXPECT_FALSE(isShown("uispecfbending"));
  // The same message left the screen closed a moment ago; it opens once the player is in map 66.
  enter(66);
  receive(end);
  // Straight after the message the numbers are still counting up and have one digit. After two
  // seconds they stand at their final values.
  EXPECT_THAT(column("uispecfbending", "uilist_mydps", "text_mp"), testing::Each(testing::SizeIs(1)));
  client->wait(2);
  EXPECT_THAT(column("uispecfbending", "uilist_mydps", "text_mp"), ElementsAre("40", "30", "30"));
  EXPECT_THAT(column("uispecfbending", "uilist_enemydps", "text_mp"), ElementsAre("20", "35"));
  // The bar is measured against the highest damage: 30 / 40 = 0.75.
  EXPECT_EQ(control("uispecfbending", "uilist_mydps/2/slider_dps").slider(), 0.75);
  EXPECT_TRUE(sees("uispecfbending", "uilist_mydps/1/group_mvp") &&
              sees("uispecfbending", "uilist_mydps/2/group_pet"));
  EXPECT_FALSE(sees("uispecfbending", "uilist_mydps/2/group_mvp"));

  end.set_result(EEctypeResult::eEctypeResult_Failed);
  receive(end);
  EXPECT_FALSE(sees("uispecfbending", "uilist_mydps/1/group_mvp") || sees("uispecfbending", "group_win"));
  // Without an answer the player stays in the map, so the entry window has to wait for his arrival
  // in map 1 instead of opening on the tap.
  leaveUnanswered<LeaveEctypeReqC2G>();
  play("tap uispecfbending button_ok\nwait 1");
  EXPECT_FALSE(isShown("uispecfbenter"));
  play("map 1\nawait uispecfbenter Round 1");
}

TEST_F(HuntTest, TheGroundsOpenAtThePlayersLevelAndPageWithinTheTable) {
  play("level 38\nwait 0.2");  // the last that suits the first ground
  uiwildkillmonster::Instance().show();
  // A tap on right moves the page by one ground and stops at the last full page, so the last two
  // entries are equal.
  const std::pair<const char*, const char*> pages[] = {{"left", "Reed Marsh*|Black Pools!|Wolf Run|"},
                                                       {"right", "Black Pools!|Wolf Run|Misty Bank|"},
                                                       {"right", "Wolf Run|Misty Bank|Mire's Edge|"},
                                                       {"right", "Wolf Run|Misty Bank|Mire's Edge|"}};
  for (const auto& [button, page] : pages) {
    play(formatText("tap uiwildkillmonster button_%s", button));
    EXPECT_EQ(areas(), page);
  }
  EXPECT_FALSE(sees("uiwildkillmonster", "group_area01/text_expratio"));
  const HeadlessModel& model = control("uiwildkillmonster", "group_area02/uiactor_monster").model;
  EXPECT_EQ(std::pair(model.file, model.offset[1]), std::pair(std::string("wisp"), 0.5));
  play("level 90\nwait 0.2");
  // At level 90 the window opens one ground before the recommended one, which leaves two to show,
  // whereas the right button stopped at a page of three.
  uiwildkillmonster::Instance().show();
  EXPECT_EQ(areas(), "Misty Bank|Mire's Edge*|");
  play("tap uiwildkillmonster group_area02/button_go");
  EXPECT_EQ(std::pair(player().getPathDestMapID(), player().getPathDestPos()),
            std::pair(std::optional(2), std::optional(ZQVector2(42, 6))));
  EXPECT_EQ(sent<MultipleExpReqC2G>().size(), 1u);
}

TEST_F(HuntTest, MultipleExperienceRunsOutAndKeepsWhatTheServerLeavesOut) {
  play("grounds\nawait uiwildkillmonster 02:00:00\nexpect text_active: Start\nexpect Not running");
  MultipleExpNtfG2C ntf;
  // Three seconds are left to run. The time shown in text_timeleft isn't part of this message, so
  // it must stay at 02:00:00 and not fall to zero.
  ntf.set_left(3);
  ntf.set_left_notuse_exp(Int64(77));
  ntf.set_closefrozen(0);
  receive(ntf);
  play(
      "screen uiwildkillmonster\nexpect text_timeleft: 02:00:00\nexpect text_expleft: 77\nexpect "
      "text_active: Add time\nexpect no button_freeze");
  EXPECT_TRUE(sees("uimainsystembutton", "button_multiexp"));
  play("await uiwildkillmonster 00:00:01\nawait uiwildkillmonster Not running");
  play(
      "tap uiwildkillmonster button_active\ntap uiwildkillmonster button_active\nawait uiwildkillmonster "
      "None left\nexpect text_expleft: 77");
  AddMultipleExpAckG2C refusal;
  refusal.set_ret(1);
  // The refusal says 0 as well, which must not wipe the running time. The check also accepts
  // 01:59, because the clock may have ticked since the tap.
  refusal.set_left(0);
  receive(refusal);
  EXPECT_THAT(text("uiwildkillmonster", "text_timeactive"),
              testing::AnyOf("02:00:00", testing::StartsWith("01:59")));
}

TEST_F(HuntTest, ATreasureMapLeadsToTheSpotOfItsValueAndABannerKeepsItsTime) {
  ZQTreasureMap& maps = ZQTreasureMap::Instance();
  // Tells the client of one map and asks for the spot of item 14001, with 0 for none. Value 2
  // leads to x = 18.5, a later message about 14002 leaves that alone, and value 3 leads nowhere.
  const auto spotAfter = [&](int item, int value) {
    TreasureMapDataNtfG2C ntf;
    TreasureMapInfo map = ntf.add_treasureinfo();
    map.set_treasureid(item);
    map.set_treasurevalue(value);
    receive(ntf);
    const ZQCsvTreasure* spot = maps.getTreasureCsv(14001);
    return spot ? spot->fPosX : 0;
  };
  EXPECT_EQ(spotAfter(14002, 1), 0);
  EXPECT_EQ(spotAfter(14001, 2), 18.5);
  EXPECT_EQ(spotAfter(14002, 1), 18.5);
  EXPECT_EQ(spotAfter(14001, 3), 0);

  uitreasure::Instance().show(2, 14003);
  play("screen uitreasure\nexpect text_name_equip: Greymane's Fang\nexpect no image_book\nwait 3");
  uitreasure::Instance().show(1, 14002);
  play("wait 1.8\nscreen uitreasure\nexpect text_name_book: Wolf Pelt\nexpect no image_equip\nwait 0.5");
  EXPECT_FALSE(isShown("uitreasure"));
}

TEST_F(HuntTest, DiggingIsCastOnThePlayerHimself) {
  constexpr int kDig = SkillConst::TreasureMapSkillID;
  // The row is changed in place in the shared table, hence the const_cast. With targets of the
  // same faction, the request still has to name the digger himself.
  const_cast<ZQCsvSkill*>(ZQCsvSkillManager::Instance().getDataBySkillID(kDig))->listITargetType = {
      ESkillTargetType::SameFaction};
  ZQActorMain& digger = player();
  digger.getActorSkill().addMainSkill(kDig, 1);
  digger.syncPos({18.5, 4.5});
  play("treasuremap\nawait uiquickuse Faded Map\ntap uiquickuse button_ok\nawait uiitemuseslider Digging");
  EXPECT_EQ(sent<DoSkillReqC2G>().at(0).dstid().value(), digger.getID());
}

TEST_F(HuntTest, ARaceIsListedByRankAndAResultWithoutRunnersKeepsThem) {
  play("parkour\nawait uiparkfinish");
  ParkourResultNtfG2C ntf;
  ntf.set_mytime(3725);
  // A time without runners leaves the three listed ones in place. 3725 s are 1 h, 2 min and 5 s.
  receive(ntf);
  EXPECT_THAT(column("uiparkfinish", "uilist_reward", "text_time"), ElementsAre("01:08", "01:15", "01:31"));
  play("screen uiparkfinish\nexpect text_rank_me: 2\nexpect text_time_me: 01:02:05");
  ntf.add_result().set_playername("<a href=1>Rook");
  receive(ntf);
  EXPECT_THAT(column("uiparkfinish", "uilist_reward", "text_name"),
              ElementsAre(testing::AllOf(HasSubstr("Rook"), Not(HasSubstr("<a")))));
}

}  // namespace
}  // namespace zq
