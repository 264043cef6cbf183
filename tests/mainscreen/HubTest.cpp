/*
 * Drives the hub of the main screen: the drawer of system buttons, the activity strip with its two
 * pages, and the overlays that lie on both. The fixture replaces the definitions of some buttons
 * with lambdas over Feature records, so a test flips a flag, asks the hub to refresh or lets
 * frames pass, and compares the rows as short strings. Buttons without a Feature keep the hub's
 * own rules, and their tests feed the game's singletons instead. Red points and timed overlays can
 * change on later frames, which is why settle() or client->wait() often stands between a cause and
 * its check.
 */
#include "activity/ZQActivityBoss.h"
#include "award/ZQAwardRecharge.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQWildKillMonster.h"
#include "equip/ZQLegendWeapon.h"
#include "login/ZQUserConfig.h"
#include "mainscreen/MainScreenTest.h"
#include "mainscreen/ZQCsvMainsystembutton.h"
#include "mainscreen/uimainsystembutton.h"
#include "protocol/common_define.h"
#include "protocol/common_protocol.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using Button = EMainSystemButton;
constexpr char kHub[] = "uimainsystembutton";

class HubTest : public MainScreenTest {
 protected:
  // The first three are switches that the button's lambdas read at every call; the two counters
  // are raised by those lambdas, so a test can tell how often the hub asked or pressed.
  struct Feature {
    bool visible = true, tip = false, news = false;
    int tests = 0, presses = 0;
  };

  // The buttons are defined before the hub is shown, so its first lists are already built from the
  // Features.
  HubTest() {
    for (const int type : {Button::Skill, Button::Pet, Button::Setting, Button::Mall, Button::Trade,
                           Button::Activity, Button::Award, Button::Journey, Button::LegendWeapon}) {
      Feature& feature = features[type];
      // The lambdas capture the map's element by reference. Elements of a std::map stay where they
      // are while others are added, so the references hold as long as no entry is erased.
      hub.defineButton({type, [&] { return feature.visible; }, [&] { ++feature.presses; },
                        [&] { return ++feature.tests, feature.tip; }, [&] { return feature.news; }});
    }
    hub.SetShow(true);
    settle();
  }

  static std::string drawer() { return images(kHub, "uilist_systembutton", "image_systembutton"); }
  static std::string strip() { return images(kHub, "uilist_activity", "image_content"); }
  // A mark for each row: "x" where the row, or that child of it, is active.
  static std::string marks(const std::string& list, const std::string& child = {}) {
    std::string all;
    // The marks follow the order of the rows: "-x---" is a list of five with the second one
    // active.
    for (const auto& item : control(kHub, list).items())
      all += (child.empty() ? item : item->child(child))->IsActive() ? 'x' : '-';
    return all;
  }
  static std::string frames() { return marks("uilist_kuang"); }
  static std::string stripTips() { return marks("uilist_activity", "image_redpoint"); }
  static std::string drawerTips() { return marks("uilist_systembutton", "image_redpoint"); }
  // Asks for a position above 0, since an overlay and an icon that were never placed would both be
  // at 0 and seem to match.
  static bool liesOver(const std::string& overlay, const std::string& icon) {
    const double x = control(kHub, "uilist_activity/[" + icon + "]").GetPosX();
    return sees(kHub, overlay) && x > 0 && control(kHub, overlay).GetPosX() == x;
  }
  // In March 2026, whose 14th is a Saturday.
  static void setClock(int day, int hour, int minute, int second) {
    SystemTimeDetail time;
    time.set_sys_year(2026), time.set_sys_mon(3), time.set_sys_mday(day);
    time.set_sys_hour(hour), time.set_sys_min(minute), time.set_sys_sec(second);
    ZQGameClient::Instance().setServerTime(time);
  }

  uimainsystembutton& hub = uimainsystembutton::Instance();
  std::map<int, Feature> features;
};

// The row with type 99 has no definition and is left out of the drawer. Mall has two rows in the
// strip and keeps both, each in its own place.
TEST_F(HubTest, ListsTheVisibleButtonsInTheOrderOfTheTable) {
  EXPECT_EQ(drawer(), "skill pet setting");
  EXPECT_EQ(strip(), "mall trade activity mall_again award");

  // Both buttons are hidden, but refreshing Pet redoes the drawer alone, so the strip still has
  // its five frames. Refreshing Journey redoes the strip, although Journey itself is on the page
  // that is out of view.
  features[Button::Pet].visible = features[Button::Trade].visible = false;
  hub.refreshButton(Button::Pet);
  EXPECT_EQ(drawer(), "skill setting");
  EXPECT_EQ(frames().size(), 5);
  hub.refreshButton(Button::Journey);
  EXPECT_EQ(strip(), "mall activity mall_again award");
  EXPECT_EQ(frames().size(), 4);

  // Presses one button in the strip and one in the drawer, and ends on the toggle, which turns the
  // strip to its second page.
  play(
      "tap uimainsystembutton uilist_activity/[activity]/button_activity\n"
      "tap uimainsystembutton button_system\n"
      "tap uimainsystembutton uilist_systembutton/[setting]/button_systembutton\n"
      "tap uimainsystembutton toggle_control");
  EXPECT_EQ(strip(), "journey legend first");
  EXPECT_GT(control(kHub, "uilist_activity").GetWidth(), 0);
  EXPECT_EQ(control(kHub, "group_buttoneffect").GetWidth(), control(kHub, "uilist_activity").GetWidth());
  // The comparison yields 1 for the two buttons that were tapped and 0 for the rest, so a press
  // that reached the wrong button fails as well.
  for (const auto& [type, feature] : features)
    EXPECT_EQ(feature.presses, type == Button::Activity || type == Button::Setting) << type;

  // Puts a number without a definition on Journey's button. The tap must then do nothing, which
  // shows that a press goes by the number and not by the row.
  control(kHub, "uilist_activity/0/button_activity").SetUserDataNumber(99, 0);
  play("tap uimainsystembutton uilist_activity/0/button_activity");
  EXPECT_EQ(features[Button::Journey].presses, 0);
}

TEST_F(HubTest, KeepsItsPageOnlyForTheSameRole) {
  const std::string first = strip();
  hub.showMainTop2();
  hub.SetShow(false);
  hub.SetShow(true);
  EXPECT_EQ(strip(), "journey legend first");
  hub.SetShow(false);
  // Forgetting the role while the hub is hidden makes the next showing start on the first page,
  // where the toggle is on. Without it the second page came back.
  UIDlgSet::Instance().forgetRole();
  hub.SetShow(true);
  EXPECT_TRUE(hub.GetUIObject("toggle_control")->GetToggleOn());
}

TEST_F(HubTest, GivesOnlyButtonsThatThePlayerCanSee) {
  // Joins the icon with the last part of the item's path, which is the row's index: "activity /2"
  // is the third row. A missing row stands for a button that can't be seen.
  const auto icon = [&](int type) -> std::string {
    const auto [item, row] = hub.getButtonUIObj(type);
    return row ? row->strMainsystembuttonicon + " " +
                     item->GetFullPath().substr(item->GetFullPath().rfind('/'))
               : "none";
  };
  // Pet is defined and visible, but the drawer is closed; LegendWeapon is on the other page. Both
  // are found once their places are opened.
  EXPECT_EQ(icon(Button::Activity), "activity /2");
  EXPECT_EQ(icon(Button::Pet), "none");
  EXPECT_EQ(icon(Button::LegendWeapon), "none");
  hub.showMainBottom();
  hub.showMainTop2();
  EXPECT_EQ(icon(Button::Pet), "pet /1");
  EXPECT_EQ(icon(Button::LegendWeapon), "legend /1");

  hub.SetShow(false);
  // Turning the page while the hub is hidden has no effect: it comes back on the second page, and
  // with the drawer closed.
  hub.showMainTop1();
  EXPECT_EQ(icon(Button::Pet), "none");
  hub.SetShow(true);
  EXPECT_FALSE(hub.isShowMainBottom());
  EXPECT_TRUE(sees(kHub, "button_system"));
  EXPECT_EQ(strip(), "journey legend first");
}

// Level 20 opens Trade, Award and Journey. Award's row has its effect switched off, so just Trade
// is framed on the first page. Journey was out of view when the level came, so turning the page
// later finds no frame on it.
TEST_F(HubTest, FramesWhatOpensAtExactlyTheNewLevelOnThePageInView) {
  reachLevel(20);
  EXPECT_EQ(frames(), "-x---");
  hub.showMainTop2();
  EXPECT_EQ(frames(), "---");
  hub.showMainTop1();
  // Nothing opens at 22, and the frame on Trade is still there; it goes when the button is
  // pressed.
  reachLevel(22);
  EXPECT_EQ(frames(), "-x---");
  play("tap uimainsystembutton uilist_activity/[trade]/button_activity");
  EXPECT_EQ(frames(), "-----");

  // The level drops from 22 to 21, and Activity is framed because its module opens at exactly 21.
  // It is the level itself that counts, not having passed it.
  reachLevel(21);
  EXPECT_EQ(frames(), "--x--");
  // A level reached while the hub is hidden frames nothing, and the frame left on Activity is gone
  // after the reopening too.
  hub.SetShow(false);
  reachLevel(20);
  hub.SetShow(true);
  EXPECT_EQ(frames(), "-----");
}

// Unlike the frame of a new level, this one stays after a press, a turn of the page and a rebuild.
// It ends when the news is over and refreshActivityNew() is called.
TEST_F(HubTest, TheFrameOfNewsOutlastsPressesAndRebuilds) {
  features[Button::Activity].news = true;
  hub.refreshActivityNew();
  EXPECT_EQ(frames(), "--x--");
  play("tap uimainsystembutton uilist_activity/[activity]/button_activity");
  hub.showMainTop2();
  hub.showMainTop1();
  hub.refreshSystemButtonSub();
  EXPECT_EQ(frames(), "--x--");
  features[Button::Activity].news = false;
  hub.refreshActivityNew();
  EXPECT_EQ(frames(), "-----");
}

TEST_F(HubTest, OnePassTestsTheMarkedButtonsAndTheOpenDrawer) {
  // Assigning a fresh record also sets the counters back to 0, so tests made while the fixture was
  // set up don't count below.
  for (auto& [type, feature] : features) feature = {.tip = true};
  for (int frame = 0; frame < 2; ++frame) {
    for (int i = 0; i < 10; ++i) hub.addRefreshRedpoint(Button::Trade);
    hub.addRefreshRedpoint(Button::Mall);
  }
  // No client frame has passed yet, so the marks are merely collected.
  EXPECT_EQ(stripTips(), "-----");
  settle();
  // Mall lights both of its rows. Activity and Award would have a tip as well, but nobody marked
  // them; the drawer is closed and stays dark.
  EXPECT_EQ(stripTips(), "xx-x-");
  EXPECT_EQ(drawerTips(), "---");

  play("tap uimainsystembutton button_system");
  settle();
  EXPECT_EQ(drawerTips(), "xxx");
  // Twenty marks led to one test of Trade, and opening the drawer didn't add another.
  EXPECT_EQ(features[Button::Trade].tests, 1);
  EXPECT_EQ(features[Button::Award].tests, 0);

  // Marks that come every frame must not put the pass off for ever.
  for (int frame = 0; frame < 5; ++frame) hub.addRefreshRedpoint(Button::Award), client->frame();
  EXPECT_EQ(stripTips(), "xx-xx");
}

// The toggle lights for a tip on the page that is out of view, and only if that button is visible.
// A tip on the page in view, such as Trade's, shows on its own row instead.
TEST_F(HubTest, TheToggleAndTheDrawerPointAtWhatIsOutOfSight) {
  const auto toggleLit = [&] {
    hub.refreshRedpoint();
    settle();
    return sees(kHub, "image_redpoint_control");
  };
  features[Button::Trade].tip = true;
  EXPECT_FALSE(toggleLit());
  features[Button::Journey] = {.visible = false, .tip = true};
  EXPECT_FALSE(toggleLit());
  features[Button::Journey].visible = true;
  EXPECT_TRUE(toggleLit());
  features[Button::Trade].tip = false;
  hub.showMainTop2();
  settle();
  EXPECT_FALSE(sees(kHub, "image_redpoint_control"));

  features[Button::Pet].visible = false;
  hub.refresh();
  // Trade belongs to the strip and leaves the drawer's flag off. Adding Pet turns it on, although
  // Pet's button is hidden and its own tip is false at this point.
  hub.refreshMainRedPoint({Button::Trade});
  EXPECT_FALSE(hub.isMainRedpoint());
  hub.refreshMainRedPoint({Button::Trade, Button::Pet});
  EXPECT_TRUE(hub.isMainRedpoint());
}

// A mark is still waiting when the hub is unloaded, and the level changes before it is loaded
// again. Activity opens at 21, so it is missing at 20 and returns with a frame one level later.
TEST_F(HubTest, ComesBackWholeAfterItWasUnloaded) {
  hub.addRefreshRedpoint(Button::Mall);
  hub.Unload();
  reachLevel(20);
  hub.SetShow(true);
  EXPECT_EQ(strip(), "mall trade mall_again award");
  reachLevel(21);
  EXPECT_EQ(frames(), "--x--");
  // The first auction row has "noon" for a window, which can't be read as one. It is reported
  // once, although the hub was loaded twice.
  EXPECT_EQ(logged("is no auction window"), 1);
}

TEST_F(HubTest, TheAuctionButtonKeepsItsWindow) {
  const int faction = EFactionID::EFaction_PlayerA, none = EFactionID::EFaction_PlayerNone;
  // The window runs from 20:00:00 to 20:30:00 with both ends included, on days 6 and 7. One second
  // outside either end fails, as do the 13th, which is a Friday, level 29 and a player without a
  // faction.
  const struct {
    int level, faction, day, hour, minute, second;
    bool shown;
  } cases[] = {{30, faction, 14, 19, 59, 59, false}, {30, faction, 14, 20, 0, 0, true},
               {30, faction, 15, 20, 30, 0, true},   {30, faction, 15, 20, 30, 1, false},
               {30, faction, 13, 20, 10, 0, false},  {29, faction, 14, 20, 10, 0, false},
               {30, none, 14, 20, 10, 0, false}};
  for (const auto& one : cases) {
    player.setLevel(one.level);
    player.setFactionID(one.faction);
    setClock(one.day, one.hour, one.minute, one.second);
    hub.refreshFactionAuction();
    EXPECT_EQ(sees(kHub, "button_factionauction"), one.shown) << &one - cases;
  }

  // The last case left a player without a faction, for whom the button was hidden. Passing true
  // shows it all the same, and the red point waits for an auction in the list.
  hub.refreshFactionAuction(true);
  hub.refreshAuctionRP();
  EXPECT_TRUE(sees(kHub, "button_factionauction"));
  EXPECT_FALSE(sees(kHub, "image_auction_redpoint"));
  ZQActivityBoss::Instance().listAliveCampAuction = {102};
  hub.refreshAuctionRP();
  EXPECT_TRUE(sees(kHub, "image_auction_redpoint"));
  // Nothing refreshes the button here. The hub looks again by itself within the minute and takes
  // back the button and its red point.
  client->wait(61);
  EXPECT_FALSE(sees(kHub, "button_factionauction"));
  EXPECT_FALSE(control(kHub, "image_auction_redpoint").IsActive());
}

TEST_F(HubTest, MultipleExperienceCountsDownUnlessItRests) {
  ZQWildKillMonster& hunt = ZQWildKillMonster::Instance();
  // The field holds the moment of the end, not a length. With 3.5 seconds to go the text says 3,
  // since fractions are dropped, and after 2.3 more seconds 1.2 are left and it says 1.
  hunt.iLeftOpenTime = ZQGameClient::Instance().getTime() + 3.5;
  hunt.iLeftNotUseExp = 740;
  // Refreshes before it looks, so each case below needs no more than its change of state.
  const auto shown = [&] { return hub.refreshMultiExp(), sees(kHub, "button_multiexp"); };
  hunt.eFrozenType = MultipleExpFrozenType::MultipleExp_Frozen;
  EXPECT_FALSE(shown());
  hunt.eFrozenType = MultipleExpFrozenType::MultipleExp_Use;
  ZQSceneManager::Instance().iCurMapID = 100;
  EXPECT_FALSE(shown());
  ZQSceneManager::Instance().iCurMapID = 1;
  EXPECT_TRUE(shown());
  EXPECT_EQ(control(kHub, "text_timeleft").GetText(), "00:00:03");
  EXPECT_EQ(control(kHub, "text_multiexpleft").GetText(), "740");
  client->wait(2.3);
  EXPECT_EQ(control(kHub, "text_timeleft").GetText(), "00:00:01");
  client->wait(2);
  EXPECT_FALSE(sees(kHub, "button_multiexp"));
}

TEST_F(HubTest, TheSpecialOfferShowsTheSoonestEndAndGoesWithTheLast) {
  ZQAwardRecharge& recharge = ZQAwardRecharge::Instance();
  recharge.fLastAllChargeTime = ZQGameClient::Instance().getTime();
  // Beside two that run: one bought out, one that the table doesn't know.
  recharge.specialrecharge = {{1, 3700, 1}, {2, 610, 0}, {2, 100, 1}, {9, 9000, 0}};
  hub.showMainTop2();
  EXPECT_TRUE(liesOver("group_specialrecharge", "special"));
  EXPECT_EQ(control(kHub, "text_time").GetText(), "00:10");
  // Now the second offer is used up as well, and 3700 seconds of the first are left: one hour, one
  // minute and a rest that isn't shown.
  recharge.specialrecharge[1].buytime = 1;
  hub.refreshSpecialrecharge();
  EXPECT_EQ(control(kHub, "text_time").GetText(), "01:01");

  // The seconds count from this moment, so moving it back by 3690 leaves 10. The hub must notice
  // the end by itself and drop the button from the strip.
  recharge.fLastAllChargeTime -= 3690;
  client->wait(61);
  EXPECT_EQ(strip(), "journey legend first");
  EXPECT_FALSE(sees(kHub, "group_specialrecharge"));

  // A button that stays without an offer doesn't make the strip rebuild itself without end.
  hub.defineButton({Button::Specialrecharge, [] { return true; }, [] {}});
  hub.refreshSystemButtonSub();
  hub.refreshSpecialrecharge();
  EXPECT_FALSE(sees(kHub, "group_specialrecharge"));
}

TEST_F(HubTest, TheLegendWeaponShowsAsManyPiecesAsAreClaimed) {
  EXPECT_FALSE(sees(kHub, "group_legendweapon"));
  hub.showMainTop2();
  LeagueWeaponInfoNtfG2C info;
  info.add_finishtaskid(30);  // the third piece is ready
  // The picture's number is the count of claimed pieces, so with 4 claimed none of images 0 to 3
  // is visible. The effect marks a piece that is ready but not claimed, and ends when the third is
  // claimed.
  for (int claimed = 1; claimed <= 4; ++claimed) {
    info.add_activeid(claimed);
    ZQLegendWeapon::Instance().onLeagueWeaponInfoNtfG2C(info);
    hub.refreshLegendWeaponButton();
    EXPECT_TRUE(liesOver("group_legendweapon", "legend"));
    for (int image = 0; image < 4; ++image)
      EXPECT_EQ(sees(kHub, "image_legendweapon" + std::to_string(image)), image == claimed);
    EXPECT_EQ(sees(kHub, "fx_ui_uilegendweapon_11"), claimed < 3);
  }
}

TEST_F(HubTest, TheFirstChargeIsHighlightedUnlessItWasSeenToday) {
  setClock(14, 0, 30, 0);
  hub.showMainTop2();
  // The clock stands at half past midnight. 1200 seconds ago was ten past twelve on the same day,
  // so the button was seen today; 2400 seconds ago was ten to twelve the evening before, and the
  // highlight is back.
  for (const auto& [secondsAgo, highlighted] : {std::pair{1200, false}, {2400, true}}) {
    ZQAwardRecharge::Instance().reset();
    ZQUserConfig::Instance().setChargeFirstTime(ZQGameClient::Instance().getServerTime() - secondsAgo);
    hub.refreshSystemButtonSub();
    EXPECT_EQ(liesOver("group_chargefirst", "first"), highlighted);
  }
  hub.showMainTop1();
  EXPECT_FALSE(sees(kHub, "group_chargefirst"));
}

}  // namespace
}  // namespace zq
