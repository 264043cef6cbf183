/*
 * Plays the legend weapon screens in the sample game. The first fixture opens the weapon screen
 * from its button in the hub, claims its four pieces or sends the state as a notice, and turns
 * what the pieces show into a short text. The second hands the opening a button of its own and
 * follows the emblem on its flight there. The tests change flags and times on shared instances, so
 * those must be set before the screen that reads them is opened.
 */
#include "core/ZQConfig.h"
#include "equip/ZQLegendWeapon.h"
#include "equip/uilegendweapon.h"
#include "equip/uilegendweaponstart.h"
#include "headless/HeadlessEffects.h"
#include "protocol/common_protocol.h"
#include "support/SampleGameTest.h"
#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"

namespace zq {
namespace {

constexpr const char* kScreen = "uilegendweapon";
constexpr const char* kHub = "uimainsystembutton";
constexpr const char* kHubButton = "uilist_activity/[main_legendweapon]";

class LegendWeaponTest : public SampleGameTest {
 protected:
  void open(int level, bool seenBefore = true) {
    logIn({.level = level});
    // The flag must be set before the tap, since the screen decides on the showcase when it opens.
    legend().bFirstOpen = !seenBefore;
    play("tap uimainsystembutton uilist_activity/[main_legendweapon]/button_activity");
    settle();
  }
  void claim() {
    play("tap uilegendweapon button_award");
    settle();
  }
  // A notice replaces the claimed pieces of the one before: after piece 4 alone, a notice with 1,
  // 2 and 3 brings the hub button back.
  void tell(const std::vector<int>& claimed, const std::vector<int>& tasks = {}) {
    LeagueWeaponInfoNtfG2C info;
    for (const int id : claimed) info.add_activeid(id);
    for (const int task : tasks) info.add_finishtaskid(task);
    server().send(info);
    settle();
  }
  static bool panelShows(int piece, const std::string& child) {
    return sees(kScreen, "group_condition" + std::to_string(piece) + "/" + child);
  }
  // For each piece: c for claimed, n for next, l for locked; then * while it lights up, + while it glows.
  static std::string looks() {
    // The marks keep the order of the table, piece by piece. c*nll therefore means that the first
    // piece is claimed and lighting up, the second is next and the last two are locked.
    std::string text;
    for (int piece = 1; piece <= 4; ++piece)
      for (const auto& [child, mark] : {std::pair{"group_active", 'c'},
                                        {"group_nextactive", 'n'},
                                        {"group_unactive", 'l'},
                                        {"fx_ui_uilegendweapon_04", '*'},
                                        {"fx_ui_uilegendweapon_04_1", '+'}})
        if (panelShows(piece, child)) text += mark;
    return text;
  }
  static ZQLegendWeapon& legend() { return ZQLegendWeapon::Instance(); }
};

TEST_F(LegendWeaponTest, APieceNeedsItsLevelAndItsTask) {
  logIn({.level = 30});
  legend().reset();
  tell({}, {1002});
  const auto glows = [] { return sees(kHub, "fx_ui_uilegendweapon_11"); };
  EXPECT_FALSE(glows());
  // Task 77 belongs to no piece and is not remembered. Task 1001 is the one the first piece waits
  // for, as 1002 alone does not make the button glow.
  legend().refreshLegendWeaponAfterTaskDone(77);
  EXPECT_FALSE(legend().isTaskDone(77));
  legend().refreshLegendWeaponAfterTaskDone(1001);
  EXPECT_TRUE(glows());

  tell({1});
  EXPECT_FALSE(glows());
  EXPECT_TRUE(sees(kHub, "image_legendweapon1"));
  // Past the second piece's level in one go.
  play("level 36");
  settle();
  EXPECT_TRUE(glows());
}

TEST_F(LegendWeaponTest, TheButtonFollowsTheStateNotice) {
  logIn({.level = 30});
  EXPECT_TRUE(sees(kHub, kHubButton));
  tell({4});
  EXPECT_FALSE(sees(kHub, kHubButton));
  tell({1, 2, 3});
  EXPECT_TRUE(sees(kHub, kHubButton));
}

TEST_F(LegendWeaponTest, PiecesAreClaimedInTurnUntilTheWeaponIsWhole) {
  open(35);
  uilegendweapon::Instance().show();
  settle();
  // The screen was shown twice, once by the tap and once directly, but the state is asked for
  // once.
  EXPECT_EQ(sent<LeagueWeaponInfoReqC2G>().size(), 1u);
  EXPECT_EQ(looks(), "nlll");
  EXPECT_EQ(control(kScreen, "uiactor_weapon").model.file, "legend_stormcaller");
  EXPECT_EQ(control(kScreen, "image_name").image(), "name_stormcaller");
  EXPECT_EQ(control(kScreen, "group_condition2/image_skill").image(), "name_stormcaller_small");
  EXPECT_EQ(control(kScreen, "group_condition3/group_unactive/text_num").GetText(), "3");
  EXPECT_TRUE(control(kScreen, "group_condition1/group_nextactive/image_icon").isGray());
  EXPECT_EQ(control(kScreen, "uiactor_award").model.file, "legend_hilt");

  claim();
  EXPECT_EQ(looks(), "c*nll");
  EXPECT_FALSE(control(kScreen, "group_condition1/group_active/image_icon").isGray());
  client->wait(2.5);
  EXPECT_EQ(control(kScreen, "uiactor_award").model.file, "legend_guard");
  claim();
  // Level 35 is enough for two pieces, so there is nothing left to claim until the level rises.
  EXPECT_FALSE(sees(kScreen, "button_award") || sees(kScreen, "uiactor_award"));

  play("level 45");
  settle();
  uilegendweapon::Instance().refresh();
  // The first two no longer light up but glow, and the two claims that follow light up beside
  // them.
  EXPECT_EQ(looks(), "c+c+nl");
  claim();
  claim();
  EXPECT_EQ(looks(), "c+c+c*c*");
  EXPECT_FALSE(sees(kScreen, "button_nothing"));
  client->wait(3);
  play("tap uilegendweapon button_nothing\nwait 1");
  EXPECT_FALSE(isShown(kScreen));
  EXPECT_FALSE(sees(kHub, kHubButton));
  EXPECT_TRUE(sent<SetRoleSettingsNtfC2G>().empty());

  uilegendweapon::Instance().show();
  settle();
  EXPECT_EQ(control(kScreen, "text_active").GetText(), "The legend weapon is yours.");
}

TEST_F(LegendWeaponTest, TheClaimButtonGoesWithoutAnAnswerAndComesBackWithARefusal) {
  open(30);
  LeagueWeaponActiveAckG2C refusal;
  refusal.set_result(99);
  refusal.set_activeid(1);
  for (const double delay : {0.0, 2.5}) {
    // The handler refers to delay, so no claim may follow the loop. After 2 seconds the quick
    // refusal has brought the button back, while the one of 2.5 seconds is still on its way.
    server().on<LeagueWeaponActiveReqC2G>([&](const auto&) { server().send(refusal, delay); });
    claim();
    client->wait(2);
    EXPECT_EQ(sees(kScreen, "button_award"), delay == 0);
    client->wait(1);
    EXPECT_TRUE(sees(kScreen, "button_award"));
  }
  EXPECT_TRUE(toast("an unknown error"));
  EXPECT_EQ(looks(), "nlll");
}

TEST_F(LegendWeaponTest, TheFirstOpeningIsAShowcase) {
  open(30, false);
  // All four pieces light up although none is claimed. The button that ends this appears between
  // 3.5 and 4.1 seconds, and the tap then shows the real state.
  EXPECT_EQ(looks(), "c*c*c*c*");
  client->wait(3.5);
  EXPECT_FALSE(sees(kScreen, "button_nothing"));
  client->wait(0.6);
  play("tap uilegendweapon button_nothing");
  settle();
  EXPECT_EQ(sent<SetRoleSettingsNtfC2G>().at(0).debugText(), "settingstype: 3 value: 1");
  EXPECT_EQ(looks(), "nlll");
  EXPECT_TRUE(sees(kScreen, "group_arrow"));
  EXPECT_FALSE(sees(kScreen, "button_nothing"));
  EXPECT_EQ(HeadlessEffects::Instance().count("audio/voice_xinshou_novice7.bundle"), 1);
}

TEST_F(LegendWeaponTest, AClaimEndsTheShowcaseOnce) {
  open(35, false);
  claim();
  // The first claim counts for piece 1 as well as ending the showcase, so the second one asks for
  // piece 2 while the setting is sent once.
  EXPECT_EQ(looks(), "c*nll");
  claim();
  EXPECT_EQ(sent<LeagueWeaponActiveReqC2G>().back().activeid(), 2);
  EXPECT_EQ(sent<SetRoleSettingsNtfC2G>().size(), 1u);
}

TEST_F(LegendWeaponTest, TheWeaponCanBeLookedAt) {
  open(30);
  play(R"(tap uilegendweapon image_name
          screen uilegendweaponpreview
          expect text_name: Stormcaller
          expect text_power: 5200
          expect text_normalattr4: Critical hits
          expect text_attr4: 75
          expect text_normalattr5: Never breaks
          expect no text_attr5
          expect text_skillname: Thunderhead
          expect text_skilldes: Lightning follows every fifth blow.
          expect image_skill <skill_thunderhead>
          tap uilegendweaponpreview button_close
          tap uilegendweapon button_yellow
          screen uilegendweaponget
          expect text_des: Forged where the lightning struck twice.
          expect text_power: 5200
          expect image_skill <name_stormcaller_small>
          expect legend_stormcaller)");
  EXPECT_FALSE(isShown(kScreen));
  play("tap uilegendweaponget button_close\nwait 1");
  EXPECT_TRUE(isShown(kScreen));
  // One request comes from the first opening and one from the return out of uilegendweaponget;
  // closing the preview adds none.
  EXPECT_EQ(sent<LeagueWeaponInfoReqC2G>().size(), 2u);
}

class LegendOpeningTest : public SampleGameTest {
 protected:
  static constexpr const char* kOpening = "uilegendweaponstart";

  LegendOpeningTest() {
    logIn();
    step.strText = "A legend begins";
    button = std::make_shared<HeadlessControl>("button");
    // With the target at 300 and -100, y is -x / 3 all along a straight flight.
    button->SetPos(300, -100);
    ZQNoviceManager::Instance().uiobjHelp = button;
    // A tap has no effect in the first 0.5 seconds, and after 2 seconds without one the flight
    // starts by itself.
    ZQConfig::Instance().fNewsystemClickTime = 0.5;
    ZQConfig::Instance().fNewsystemStartMoveTime = 2;
  }
  static HeadlessControl& emblem() { return control(kOpening, "group_legendweaponfx"); }

  ZQCsvNovicehelp step = {};
  std::shared_ptr<HeadlessControl> button;
  uilegendweaponstart& opening = uilegendweaponstart::Instance();
};

TEST_F(LegendOpeningTest, TheEmblemFliesToItsButton) {
  opening.playFuncOpen(step);
  EXPECT_EQ(control(kOpening, "text_leagendweapon").GetText(), "A legend begins");
  play("tap uilegendweaponstart button_go\nwait 0.6");
  EXPECT_EQ(emblem().GetPosX(), 0);

  // Half of the time is 29 % of the way.
  play("tap uilegendweaponstart button_go\nwait 0.3\ntap uilegendweaponstart button_go");
  // 29 % of 300 is about 88. The last tap comes in the middle of the flight and must not start it
  // anew, or x would be near 0.
  EXPECT_NEAR(emblem().GetPosX(), 88, 45);
  EXPECT_DOUBLE_EQ(emblem().GetPosY(), -emblem().GetPosX() / 3);
  EXPECT_FALSE(button->isVisible());
  client->wait(0.4);
  EXPECT_TRUE(button->isVisible());
  client->wait(1);
  EXPECT_TRUE(opening.IsShow());
  client->wait(0.4);
  EXPECT_FALSE(opening.IsShow());

  // Untouched, it starts by itself, from where it first stood.
  opening.playFuncOpen(step);
  client->wait(1.9);
  EXPECT_EQ(emblem().GetPosX(), 0);
  client->wait(0.5);
  EXPECT_GT(emblem().GetPosX(), 0);
}

TEST_F(LegendOpeningTest, NoButtonStaysHiddenAndWithoutOneNothingPlays) {
  opening.playFuncOpen(step);
  // The opening is cut short, and the button it had hidden must come back.
  opening.SetShow(false);
  EXPECT_TRUE(button->isVisible());
  ZQNoviceManager::Instance().uiobjHelp = {};
  opening.playFuncOpen(step);
  EXPECT_FALSE(opening.IsShow());
}

}  // namespace
}  // namespace zq
