// The ways from one feature into another, with all of them alive: rows of the openui table, the hub's buttons
// and badges, and links in the chat.
#include <map>

#include "chat/ZQLinkManager.h"
#include "league/uileaguecreate.h"
#include "mainscreen/mainscreen.enums.h"
#include "protocol/league_protocol.h"
#include "protocol/team_protocol.h"
#include "shared/ZQRPManager.h"
#include "shared/shared.enums.h"
#include "support/SampleGameTest.h"
#include "ui/ZQCsvOpenui.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {
namespace {

// Takes a logged-in role along each way into a feature and checks that the right window shows or
// the right request goes out. The tests prepare the role by script and close the windows, then
// opens() runs one way at a time and clears up after it, so that the next starts from the bare
// main screen. turnTo() first brings the hub's button into sight, since the buttons are spread
// over a drawer and pages. Badges are given two cycles of their checks to change.
constexpr const char* kHub = "uimainsystembutton";
constexpr double kTwoCycles = 11;  // of the badges' checks, in seconds

class WaysInTest : public SampleGameTest {
 protected:
  // Runs after every test here, so a text that is missing in any window opened on the way fails
  // the test, even if the window itself came up.
  void TearDown() override { EXPECT_EQ(logged("no display text"), 0); }

  // Leaves alone what lies on other canvases and the windows that persist, so the hub stays
  // usable.
  void closeWindows() {
    for (HeadlessDialog* dialog : HeadlessUI::Instance().shown())
      if (dialog->GetCanvasType() == UIConstants::CANVAS_Windows && !uibase::find(dialog->name)->IsPersist())
        dialog->SetShow(false);
    settle();
  }

  // A dialog that shows already is a failure, for the way could then do nothing and still pass.
  // After that the dialog has two seconds to appear. It is hidden by name first, because
  // closeWindows() passes over persistent windows and other canvases, and then whatever else came
  // up with it is closed.
  template <class Way>
  testing::AssertionResult opens(const std::string& dialog, Way way) {
    if (isShown(dialog)) return testing::AssertionFailure() << dialog << " shows already";
    way();
    const bool shown = client->waitUntil(2, [&] { return isShown(dialog); });
    if (shown) uibase::find(dialog)->SetShow(false);
    closeWindows();
    return shown ? testing::AssertionSuccess() : testing::AssertionFailure() << dialog << " didn't open";
  }

  // Turns the hub to the drawer or the page that holds the button, and gives the path of its row.
  std::string turnTo(const std::string& icon) {
    // The drawer is opened first, since a row in it can't be seen while it is shut.
    if (!sees(kHub, "uilist_systembutton")) play("tap uimainsystembutton button_system");
    const std::string row = "/[main_" + icon + "]";
    // Only when neither list shows the row is the toggle flipped to its other state: off if it is
    // on, on if it is off.
    if (!sees(kHub, "uilist_systembutton" + row) && !sees(kHub, "uilist_activity" + row))
      play(formatText("toggle %s toggle_control %s", kHub,
                      control(kHub, "toggle_control").GetToggleOn() ? "off" : "on"));
    settle();
    // For "pet" this gives "uilist_systembutton/[main_pet]" if the drawer shows it, otherwise
    // "uilist_activity/[main_pet]". The second is not checked, so a button that is nowhere gives a
    // path that leads to no control.
    return (sees(kHub, "uilist_systembutton" + row) ? "uilist_systembutton" : "uilist_activity") + row;
  }
};

// Left as it is, it stands for a name that opens its own dialog without arguments.
struct Opening {
  std::string dialog = {};  // empty: the one of the same name
  ZQOpenUIAction::Arguments arguments = {};
};

// The names that need a parameter or lead elsewhere, and the hooks that no sample row names.
const std::map<std::string, Opening> kOpenings = {
    {"uibossinfo", {"", {14001, 5}}},
    {"uichargeremind", {"", {2}}},
    {"uidatebriefdialog", {"", {13001}}},
    {"uidayquestion", {"", {40001}}},
    {"uiequipstar", {"uiequipmain"}},
    {"uileagueachievement", {}},
    {"uileaguecreate", {"", {uileaguecreate::Create}}},
    {"uileaguemain_member", {"uileaguemain"}},
    {"uimallrechargegift", {"uimallrecharge"}},
    {"uipetrebirth", {}},
    {"uipetskill", {}},
    {"uipetstrengthen", {}},
    {"uipresenteffect", {"", {1}}},
    {"uipvpkill", {"", {1}}},
    {"uisectwarranklist", {}},
    {"uishare", {}},
    {"uishop", {"", {5}}},
    {"uispecfbchallenger", {}},
    {"uispecialrecharge", {}},
    {"uitaskfullscreendialog", {"", {13001}}},
    {"uiteam", {"uiteamfinder"}},
    {"uiwinorlose", {"", {1}}},
};

TEST_F(WaysInTest, EveryRowAndEveryHookOpensItsScreen) {
  logIn({.level = 60});
  play("wear 10001\npet 1\npartner 101 20\nleague 3\nbefriend\nspecialoffer 21\nwait 2");
  closeWindows();
  ZQOpenUIAction& action = ZQOpenUIAction::Instance();
  // A copy, because the loop takes out each name that a row covers. What remains are the hooks
  // without a row.
  std::map<std::string, Opening> hooks = kOpenings;
  for (const auto* row : ZQCsvOpenuiManager::Instance().getDatas()) {
    // This row only names a link, which asks the server: the city's playthrough follows it.
    if (row->iID == ZQOpenUIAction::uileaguespeedup) continue;
    // The handle is empty for a name not listed, which then gets a plain Opening. A listed name is
    // gone after its first row, so a second row of that name would be opened without its
    // arguments.
    const auto known = hooks.extract(row->strUIName);
    const Opening opening = known ? known.mapped() : Opening();
    // The row "uiequipstar" has to show "uiequipmain", while "uishop" has to show itself, opened
    // with the argument 5.
    EXPECT_TRUE(opens(opening.dialog.empty() ? row->strUIName : opening.dialog, [&] {
      action.openUI(row->iID, opening.arguments);
    })) << row->iID;
  }
  for (const auto& hook : hooks)
    EXPECT_TRUE(opens(hook.second.dialog.empty() ? hook.first : hook.second.dialog, [&] {
      // These have no row and so no id, and are opened by name.
      action.open(hook.first, hook.second.arguments);
    })) << hook.first;
}

TEST_F(WaysInTest, TheHubsButtonsOpenTheirFeatures) {
  logIn({.level = 30});
  play("pet 1\npartner 101 20\nleague 3\njourney 2\nspecialoffer 21\nwait 2");
  closeWindows();
  // Some buttons share a window, as "award" and "newevent" do. That works because opens() has
  // closed it again before the next case.
  const std::pair<std::string, std::string> cases[] = {
      {"pet", "uipetmain"},           {"partner", "uipartnermain"},
      {"league", "uileaguemain"},     {"rank", "uirank"},
      {"social", "uifriends"},        {"activity", "uiactivitylist"},
      {"award", "uineweventmain"},    {"chargefirst", "uichargefirsttime"},
      {"newevent", "uineweventmain"}, {"specialrecharge", "uispecialrecharge"},
      {"journey", "uijourney"},       {"award7day", "uiaward7day"},
      {"luckdraw", "uiluckdraw"},     {"compilation", "uiawardcompilation"},
      {"chargeback", "uichargeback"}, {"house", "uihouse"}};
  for (const auto& [icon, dialog] : cases) {
    // Asked anew for each button, as the one before may have left the hub on another page.
    const std::string row = turnTo(icon);
    // The two lists name the button in their rows differently, so the name follows from the list
    // that turnTo() found.
    const char* button = row.starts_with("uilist_activity") ? "button_activity" : "button_systembutton";
    EXPECT_TRUE(opens(dialog, [&] { play(formatText("tap %s %s/%s", kHub, row, button)); })) << icon;
  }
}

// The script in before must leave the badge dark, and the one in news must light it. The icon also
// names the test, so it can be used only once.
struct Badge {
  const char *icon, *before, *news;
  std::vector<int> ignored = {};  // badges of the same button that are lit from the start
};
class HubBadgeTest : public WaysInTest, public testing::WithParamInterface<Badge> {};

// The button is in sight all the while, so the feature itself has to tell the hub.
TEST_P(HubBadgeTest, LightsWhenItsFeatureHasNews) {
  logIn({.level = 30});
  play(GetParam().before);
  client->wait(2);
  // These would keep the shared badge lit whatever else happens. With the league's five out of the
  // way, only the applicant can light it.
  for (const int system : GetParam().ignored) ZQRPManager::Instance().removeConditions(system);
  closeWindows();
  // The hub is turned before the news and not by the test afterwards, so a script that leaves the
  // main screen has to bring the same page back itself.
  const std::string point = turnTo(GetParam().icon) + "/image_redpoint";
  // A badge that is lit already would make the check after the news worthless.
  ASSERT_FALSE(sees(kHub, point));
  play(GetParam().news);
  EXPECT_TRUE(client->waitUntil(kTwoCycles, [&] { return sees(kHub, point); }));
}

// Where awards are waiting from the start, the first script collects them to put the badge out.
// For "newevent" it also takes item 3 away, so that the hundred given later are the news. For
// "award7day" the news leads through the choice of role, and the toggle is set once more so that
// the button is in sight again.
INSTANTIATE_TEST_SUITE_P(
    , HubBadgeTest,
    testing::Values(Badge{"partner", "", "freedraws"},

                    Badge{"league",
                          "league 1",
                          "applicant",
                          {RPSystem::LeagueSign, RPSystem::LeagueShop, RPSystem::LeagueSalary,
                           RPSystem::LeagueDonate, RPSystem::LeagueAchievement}},
                    Badge{"activity", "", "missed"}, Badge{"journey", "level 1\njourney 1", "level 60"},
                    Badge{"luckdraw", "", "wheelstars 30"},
                    // The first pack is credited at once, the second when the windows are closed.
                    Badge{"recharge", R"(credit 0
                        tap uimainsystembutton uilist_activity/[main_mall]/button_activity
                        tap uimallmain toggle_recharge
                        tap uimallrecharge uilist_goodslist/[$0.99]/button_buy
                        wait 4
                        credit 8
                        tap uimallrecharge uilist_goodslist/[$4.99]/button_buy)",
                          "wait 1"},
                    Badge{"newevent", R"(toggle uimainsystembutton toggle_control off
                        tap uimainsystembutton uilist_activity/[main_newevent]/button_activity
                        await uineweventlevelevent Claim
                        tap uineweventlevelevent uilist_reward_levelevent/[Reach level 30]/button_reward
                        tap uineweventmain uilist_award/[League contest]/toggle_aorb
                        tap uineweventmain uilist_award/[News]/toggle_aorb
                        tap uineweventmain uilist_award/[Passing it on]/toggle_aorb
                        await uineweventlevelevent Claim
                        tap uineweventlevelevent uilist_reward_levelevent/0/button_reward
                        tap uineweventmain uilist_award/[Chest hunt]/toggle_aorb
                        await uineweventlevelevent Claim
                        tap uineweventlevelevent uilist_reward_levelevent/0/button_reward
                        wait 1
                        take 3
                        wait 6)",
                          "give 3 100"},
                    Badge{"award7day", R"(toggle uimainsystembutton toggle_control off
                        tap uimainsystembutton uilist_activity/[main_award7day]/button_activity
                        tap uiaward7day button_recieved)",
                          R"(nextday
                        await uichooserole
                        tap uichooserole button_create
                        await uimainsystembutton
                        toggle uimainsystembutton toggle_control off)"}),
    [](const auto& info) { return info.param.icon; });

TEST_F(WaysInTest, TheActivitiesAreFramedUntilTheNewOnesHaveBeenSeen) {
  logIn({.level = 30});
  play("wait 2");
  closeWindows();
  const auto isFramed = [] {
    // A frame is matched to its button by the number stored in it, not by its place in the list.
    // No frame for the activities counts as not framed.
    for (const auto& frame : control(kHub, "uilist_kuang").items())
      if (frame->GetUserDataNumber(0) == int{EMainSystemButton::Activity}) return frame->IsActive();
    return false;
  };
  const std::string row = turnTo("activity");
  EXPECT_TRUE(isFramed());
  play(formatText("tap %s %s/button_activity\nwait 1", kHub, row));
  // Touches only the rows whose mark is in sight, for example "uilist_activitylist/3/button_new".
  // The row count is read again each time, in case a touch changes the list.
  for (int row = 0; row < control("uiactivitylist", "uilist_activitylist").rowCount(); ++row)
    if (const std::string mark = formatText("uilist_activitylist/%d/button_new", row);
        sees("uiactivitylist", mark))
      play("tap uiactivitylist " + mark);
  closeWindows();
  EXPECT_FALSE(isFramed());
}

TEST_F(WaysInTest, TheAwardBadgeGoesOutWithTheLastAwardAndComesBack) {
  logIn({.level = 30});
  play("wait 2");
  closeWindows();
  const std::string row = turnTo("award");
  // The badge has to be lit at the start, or its going out later would show nothing.
  ASSERT_TRUE(sees(kHub, row + "/image_redpoint"));
  play(formatText("tap %s %s/button_activity\nwait 1", kHub, row));
  // Takes the daily award, the sign-in award and the first level award, but leaves the one for
  // level 30. The wait of 11 seconds spans two cycles, enough for a badge that goes out too early
  // to do so.
  play(R"(tap uinewevent7dayaward button_recieved
          tap uineweventmain uilist_award/[Sign in]/toggle_aorb
          tap uinewevent30dayaward uilist_signaward/0/button_item
          tap uineweventmain uilist_award/[Levels]/toggle_aorb
          tap uineweventlevelupaward uilist_levelupaward/0/button_received
          wait 11)");
  // The award window is still open, so this asks whether the control is active and not whether the
  // player sees it.
  EXPECT_TRUE(control(kHub, row + "/image_redpoint").IsActive());
  // The last one left for a role of level 30, so now the badge has to go out.
  play("tap uineweventlevelupaward uilist_levelupaward/[30]/button_received\nwait 1");
  closeWindows();
  EXPECT_TRUE(client->waitUntil(kTwoCycles, [&] { return !sees(kHub, row + "/image_redpoint"); }));
  // Reaching level 40 makes further awards available, which must light the badge again without the
  // window being opened.
  play("level 40");
  EXPECT_TRUE(client->waitUntil(kTwoCycles, [&] { return sees(kHub, row + "/image_redpoint"); }));
}

TEST_F(WaysInTest, LinksInTheChatLeadIntoTheirFeatures) {
  logIn({.level = 30});
  play("league 3\ntask 13001\nwait 2");
  closeWindows();
  // Passes on the link's address just as a touch in the chat would, then lets the game react
  // before the caller looks.
  const auto click = [this](const ChatLink& link) {
    ZQLinkManager::Instance().onTextLinkClick(link.url);
    settle();
  };
  EXPECT_TRUE(opens("uitaskwatching", [&] { click(ZQLinkManager::createLinkTask(13001).value()); }));
  EXPECT_TRUE(opens("uiarena", [&] { click(ZQLinkManager::createUI(9).value()); }));
  // The second number travels in the link as the window's argument, the same 40001 that kOpenings
  // gives this window.
  EXPECT_TRUE(opens("uidayquestion", [&] { click(ZQLinkManager::createUI(24004, 40001).value()); }));
  EXPECT_TRUE(opens("uigreenmapboss", [&] { click(ZQLinkManager::createActivity(103)); }));

  click(ZQLinkManager::createRedPacket(7));
  // This link and the next are judged by their requests, not by a window. Exactly one must have
  // gone out, which also makes reading the first element valid.
  ASSERT_EQ(sent<PickupRedPacketReqC2M>().size(), 1u);
  EXPECT_EQ(sent<PickupRedPacketReqC2M>()[0].index(), 7);
  click(ZQLinkManager::createApplyteam(8));
  ASSERT_EQ(sent<ApplyTeamReqC2G>().size(), 1u);
  // The id is compared as text, 8 being the number the link was made with.
  EXPECT_EQ(sent<ApplyTeamReqC2G>()[0].targetid().toString(), "8");
}

}  // namespace
}  // namespace zq
