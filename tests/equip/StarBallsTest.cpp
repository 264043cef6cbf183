/*
 * Drives the five star balls from the sample server's side and checks what the client then draws,
 * sends or toasts. have() writes levels, points and master into SampleEquip, reports the parts and
 * settles, so the dialog draws from the new state whether it is opened afterwards or is open
 * already. Taps go through play(), and a settle() after them lets the server's reply arrive before
 * labels are read. The last tests leave the balls for the star effect itself: its preview, and the
 * start times by which clients keep it in step.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "equip/ZQEquipStarNew.h"
#include "equip/uiequipstarnew.h"
#include "protocol/common_protocol.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SampleEquip.h"
#include "support/SampleGameTest.h"

namespace zq {
namespace {

constexpr const char* kBalls = "uiequipstarnew";
constexpr const char* kShow = "uiequipstarnewshow";
// The item that a break through asks for; one piece is enough for the first, hence the label 1/1
// further down.
constexpr int kMasterMaterial = 2007;

class StarBallsTest : public SampleGameTest {
 protected:
  // Level 20 is enough for the first break through but not for the second, which asks for level
  // 30; two tests below depend on that.
  StarBallsTest() { logIn({.level = 20}); }

  // The second part of each ball stays behind: only the first counts.
  void have(std::array<int, 5> levels, int points, int master = 0) {
    SampleEquip& equip = SampleEquip::Instance();
    // Ball 0 writes part 1, ball 1 part 3 and so on up to part 9. These are the same five parts
    // that report() names below, so every level set here reaches the client.
    for (int ball = 0; ball < 5; ++ball) equip.parts[2 * ball + 1].starlv = levels[ball];
    equip.starPoints = points;
    equip.starMaster = master;
    equip.report({1, 3, 5, 7, 9});
    settle();
  }
  static std::string text(const std::string& path) { return control(kBalls, path).GetText(); }

  ZQEquipStarNew& stars = ZQEquipStarNew::Instance();
  uiequipstarnew& dialog = uiequipstarnew::Instance();
};

TEST_F(StarBallsTest, ABallFillsByTenthsAndWaitsForTheMaster) {
  // The fill is what lies above the master's tens: level 23 under master 2 leaves 3 of 10, so 0.3.
  // Level 10 under master 0 is full and waits, while under master 1 it starts again at 0/10. Level
  // 30 is the end, so even master 3 leaves it at 10/10 instead of emptying it.
  struct Case {
    int level, master, points;
    double fill;
    const char* text;
    bool badge;
  };
  // A raise costs 10 points plus 2 for each level, so level 7 needs 24: with 24 points the badge
  // shows, with 23 it doesn't. A full ball has no badge however many points there are.
  for (const Case& one : {Case{0, 0, 10, 0, "0/10", true},
                          {7, 0, 24, 0.7, "7/10", true},
                          {7, 0, 23, 0.7, "7/10", false},
                          {10, 0, 99, 1, "10/10", false},
                          {10, 1, 99, 0, "0/10", true},
                          {23, 2, 99, 0.3, "3/10", true},
                          {30, 3, 99, 1, "10/10", false}}) {
    SCOPED_TRACE(one.level);
    // The other four balls stand at 30 and can't be raised, so only the third can light the common
    // badge or be chosen on opening.
    have({30, 30, one.level, 30, 30}, one.points, one.master);
    dialog.show();
    EXPECT_EQ(control(kBalls, "group_ball3/slider_ball").slider(), one.fill);
    EXPECT_EQ(text("group_ball3/text_progress"), one.text);
    EXPECT_EQ(sees(kBalls, "group_ball3/image_redpoint"), one.badge);
    EXPECT_EQ(stars.isShowRedPoint(), one.badge);
    // The dialog opens on a ball that can be raised, and falls back on the first when there is
    // none.
    EXPECT_TRUE(
        control(kBalls, one.badge ? "group_ball3/toggle_chosen" : "group_ball1/toggle_chosen").GetToggleOn());
  }
}

TEST_F(StarBallsTest, ThePanelIsTheChosenBalls) {
  // The first ball costs 10 + 2 * 5 = 20 and the second 10 + 2 * 3 = 16. With 17 points the second
  // is thus the first one within reach, and the dialog opens on it although the third would be
  // cheaper.
  have({5, 3, 0, 0, 0}, 17);
  dialog.show();
  EXPECT_EQ(text("text_godname"), "The Sentinel");
  EXPECT_EQ(control(kBalls, "image_godhead").image(), "god2");
  EXPECT_EQ(control(kBalls, "image_godheadbg").image(), "god2_bg");
  EXPECT_EQ(text("text_description"), "Watches from head to knee.");
  EXPECT_EQ(text("text_part"), ZQCommon::getEquipTypeText(3) + "、" + ZQCommon::getEquipTypeText(4));
  // Each star level adds 2%, so level 3 gives 6%.
  EXPECT_EQ(text("text_pro"), "6%");
  EXPECT_EQ(text("text_cost"), "16");
  EXPECT_EQ(text("text_need"), "17");
  EXPECT_EQ(text("group_itemstar/text_num"), "17/16");
  EXPECT_TRUE(sees(kBalls, "image_redpoint_star"));

  play("tap uiequipstarnew group_ball1/toggle_chosen");
  EXPECT_EQ(text("text_godname"), "The Smith");
  // The points turn red because 17 don't cover the first ball's 20.
  EXPECT_EQ(text("text_need"), "<color=#F76565FF>17</color>");
  EXPECT_FALSE(sees(kBalls, "image_redpoint_star"));
  EXPECT_FALSE(control(kBalls, "group_ball2/toggle_chosen").GetToggleOn());
  EXPECT_EQ(control(kBalls, "group_ball1/toggle_chosen/checkmark").animator(), "checkmark");
}

TEST_F(StarBallsTest, ARaiseShowsWhicheverOfAnswerAndNoticeComesFirst) {
  // The raise is told twice, by an answer and by a notice, and the screen must end up the same in
  // either order. have() resets levels and points, so both rounds start from level 2.
  for (const bool answerFirst : {false, true}) {
    SampleEquip::Instance().answerFirst = answerFirst;
    // Three balls are full, so the dialog opens on the fourth. Its raise from level 2 costs 14,
    // which leaves 26 of the 40 points.
    have({10, 10, 10, 2, 0}, 40);
    dialog.show();
    play("tap uiequipstarnew button_star");
    settle();
    EXPECT_EQ(sent<StarReqC2G>().back().debugText(), "partid: 4 tims: 1");
    EXPECT_EQ(text("group_ball4/text_progress"), "3/10");
    EXPECT_EQ(text("text_need"), "26");
    EXPECT_TRUE(sees(kBalls, "group_ball4/fx_ui_equipstarnew"));
    EXPECT_FALSE(sees(kBalls, "group_ball5/fx_ui_equipstarnew"));
    // The banner goes by the client's clock: it must still be there after 2.5 seconds and be gone
    // 0.6 seconds later.
    client->wait(2.5);
    EXPECT_TRUE(sees(kBalls, "image_up"));
    client->wait(0.6);
    EXPECT_FALSE(sees(kBalls, "image_up"));
  }
  // Balls count from 1 to 5, so the numbers just outside that range must play nothing.
  for (const int noBall : {0, 6}) dialog.playUpStarEffectByIndex(noBall);
  EXPECT_FALSE(sees(kBalls, "image_up"));
}

TEST_F(StarBallsTest, TheMasterBreaksThroughOnceAllFiveWait) {
  // One ball at 9 keeps the break through hidden. The dialog opens on the first ball, which is
  // full, so the tap on the raise is refused.
  have({10, 10, 10, 10, 9}, 0);
  dialog.show();
  EXPECT_FALSE(sees(kBalls, "button_starset"));
  play("tap uiequipstarnew button_star");
  EXPECT_TRUE(toast(gameText("equipmain_starcurmax")));

  // There is no show() here: the report alone must make the open dialog swap the raise button for
  // the break through.
  have({10, 10, 10, 10, 10}, 0);
  EXPECT_FALSE(sees(kBalls, "button_star"));
  EXPECT_EQ(text("text_effect"), "Morning Star");
  EXPECT_EQ(text("text_pro2") + text("text_provalue2"), "Physical Attack30");
  EXPECT_FALSE(sees(kBalls, "text_pro3"));
  // All five balls wait, but without the material there is nothing to point at, so the badge stays
  // off and the tap ends in an error toast.
  EXPECT_FALSE(stars.isShowRedPoint());
  play("tap uiequipstarnew button_starset");
  EXPECT_TRUE(toast("an unknown error"));
  EXPECT_FALSE(isShown("uiequipmastershow"));

  role().give(kMasterMaterial, 1);
  settle();
  dialog.show();
  EXPECT_TRUE(stars.isShowRedPoint());
  EXPECT_TRUE(sees(kBalls, "image_redpoint_starset"));
  EXPECT_EQ(text("group_itemstarset/text_num"), "1/1");
  play("tap uiequipstarnew button_starset");
  settle();
  EXPECT_TRUE(isShown("uiequipmastershow"));
  // The level is still 10, but the new master takes ten off it, so the ball reads 0/10.
  EXPECT_EQ(text("group_ball5/text_progress"), "0/10");
  EXPECT_EQ(text("text_nameeffect"), "Morning Star");
}

TEST_F(StarBallsTest, ABreakThroughAsksForTheRolesLevel) {
  have({20, 20, 20, 20, 20}, 0, 1);
  dialog.show();
  EXPECT_EQ(text("text_effect"), "Evening Star");
  play("tap uiequipstarnew button_starset");
  EXPECT_TRUE(toast("Reach level 30 to break through."));
  // The level is checked before anything is sent, so the server never hears of this attempt.
  EXPECT_TRUE(sent<StartStarMasterReqC2G>().empty());
}

TEST_F(StarBallsTest, TheHubsBadgeFollowsTheStarPoints) {
  play("tap uimainsystembutton button_system\n wait 1");
  // A ball at level 0 costs 10, so 9 points fall just short. Going on to 0 after 10 proves that
  // the badge also goes out again.
  for (const int points : {9, 10, 0}) {
    have({}, points);
    EXPECT_EQ(sees("uimainsystembutton", "uilist_systembutton/[main_breakstar]/image_redpoint"), points == 10)
        << points;
  }
}

TEST_F(StarBallsTest, AStarMasterTellsWhenTheirEffectBegan) {
  EXPECT_TRUE(sent<SyncClientEffectTimeReqC2G>().empty());
  SampleEquip::Instance().starMaster = 2;
  // Entering the world again makes the client learn of the master. The request tells the server's
  // present time, while the role's own effect starts somewhat later.
  SampleEquip::Instance().onEnterWorld();
  settle();
  EXPECT_GT(ZQActorMain::Instance().getStarEffectStartTime(), ZQGameClient::Instance().getTime());
  ASSERT_EQ(sent<SyncClientEffectTimeReqC2G>().size(), 1u);
  EXPECT_NEAR(sent<SyncClientEffectTimeReqC2G>()[0].clienttimestamp().toNumber(),
              ZQGameClient::Instance().getServerTime(), 1.5);
}

TEST_F(StarBallsTest, TheShowBeginsWithTheRolesOwnEffect) {
  // A role without a master has no effect of its own yet, so the show begins with the first one.
  for (const auto& [master, name] : {std::pair{0, "Morning Star"}, {2, "Evening Star"}}) {
    have({}, 0, master);
    dialog.show();
    play("tap uiequipstarnew button_effectshow");
    EXPECT_EQ(control(kShow, "text_name").GetText(), name);
    EXPECT_EQ(control(kShow, "uilist_effect").GetListItemCount(), 2);
  }
  EXPECT_EQ(control(kShow, "text_pro3").GetText() + control(kShow, "text_provalue3").GetText(), "Crit:100");
  EXPECT_FALSE(control(kShow, "uiactor_main").model.file.empty());

  play("tap uiequipstarnewshow uilist_effect/[master_star1]/toggle_chosen");
  EXPECT_EQ(control(kShow, "text_name").GetText(), "Morning Star");
  EXPECT_TRUE(sees(kShow, "uiactor_main/group_effect_1/fx_common_tianshenbuff"));
  EXPECT_FALSE(sees(kShow, "uiactor_main/group_effect_2"));
  EXPECT_FALSE(sees(kShow, "text_pro3"));
  // Choosing another effect changes only the preview; the role keeps master 2.
  EXPECT_EQ(ZQActorMain::Instance().getStarMaster(), 2);
}

TEST_F(StarBallsTest, AnotherPlayersEffectPlaysInStepWithTheirOwn) {
  ZQGameClient& clock = ZQGameClient::Instance();
  const auto tell = [&](std::int64_t player, int secondsAgo) {
    SyncClientEffectTimeAckG2C ack;
    ack.set_playerid(Int64(player));
    ack.set_starmasterid(2);
    // The cast drops the fraction of the server's time, so the start can come out up to a second
    // early; the check below therefore accepts anything from wait - 1 to wait.
    ack.set_clienttimestamp(Int64(static_cast<std::int64_t>(clock.getServerTime()) - secondsAgo));
    stars.onSyncClientEffectTimeAckG2C(ack);
  };
  ZQConfig::Instance().fStarEffectCDTime = 10;
  // Player 900 has no actor at this point, and the message must pass without harm.
  tell(900, 0);
  std::int64_t id = 900;
  // The other client's clock may be ahead of the server's.
  for (const auto& [ago, wait] : {std::pair{23, 7}, {-24, 4}}) {
    const ZQActor& other = *ZQActorManager::Instance().addActor(++id, EActorType::Player);
    tell(id, ago);
    // Only the first message sets the start. Were this one to count, 25 seconds ago would give a
    // wait of 5 instead of 7.
    tell(id, ago + 2);
    EXPECT_EQ(other.getStarMaster(), 2);
    // With a cycle of 10 seconds, an effect begun 23 seconds ago is 3 into its third round and
    // starts again in 7. One that begins 24 seconds ahead has whole rounds taken off until 4
    // remain.
    EXPECT_NEAR(other.getStarEffectStartTime() - clock.getTime(), wait - 0.5, 0.5) << ago;
  }
  // A cycle of 0 has no rounds to divide by, so the start time must stay 0.
  ZQConfig::Instance().fStarEffectCDTime = 0;
  const ZQActor& other = *ZQActorManager::Instance().addActor(++id, EActorType::Player);
  tell(id, 3);
  EXPECT_EQ(other.getStarEffectStartTime(), 0);

  stars.reqSyncClientEffectTime(1773223200);
  settle();
  EXPECT_EQ(sent<SyncClientEffectTimeReqC2G>().back().clienttimestamp().value(), 1773223200);
}

}  // namespace
}  // namespace zq
