// What the buttons are in the sample game, with the real features behind them.
#include "core/ZQGameClient.h"
#include "mainscreen/MainSystemButton.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "shared/ZQRPManager.h"
#include "support/GameTables.h"
#include "support/SampleGameTest.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

using Button = EMainSystemButton;

// The helpers look at the buttons from two sides. shown() asks the table of button definitions
// directly, while press() goes through the taps that a player would make.
class ButtonsTest : public SampleGameTest {
 protected:
  // Calls the visibility test of every button at this moment, so the answer follows the role and
  // the client's settings without the hub having to rebuild its lists.
  static std::set<int> shown() {
    std::set<int> types;
    for (const MainSystemButton& button : mainSystemButtons())
      if (button.funcIsShow()) types.insert(button.eType);
    return types;
  }
  // Takes its first set by value, so the caller's copy stays whole. Types that it doesn't hold are
  // passed over: {1, 2, 3} without {2, 9} is {1, 3}.
  static std::set<int> without(std::set<int> all, const std::set<int>& some) {
    for (const int type : some) all.erase(type);
    return all;
  }
  // The drawer's button is tapped first, and its result is not looked at; the tap on the row must
  // succeed. A failed ASSERT leaves press() alone, and the calling test goes on to its next line.
  static void press(const std::string& icon) {
    HeadlessUI::Instance().tap("uimainsystembutton", "button_system");
    ASSERT_TRUE(HeadlessUI::Instance().tap("uimainsystembutton",
                                           "uilist_systembutton/[main_" + icon + "]/button_systembutton"));
  }
  // Goes back to the main state between presses, so that a dialog left over from the last one
  // can't pass for the answer to the next.
  static void closeAll() { UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN); }
  // The reset comes first: without it, systems lit by an earlier call would stay lit beside those
  // in the list.
  static void lightOnly(std::initializer_list<int> systems) {
    ZQRPManager::Instance().reset();
    for (const int system : systems) ZQRPManager::Instance().updateCondition(system, 1, {});
  }
};

// The levels must rise, since a row expects just what the step from the row before it adds. The
// step from 10 to 17 also covers 11 to 16, so a button that opened in between would turn up in the
// row for 17 and fail it.
TEST_F(ButtonsTest, EachComesWithItsModule) {
  logIn({.level = 7});
  const std::pair<int, std::set<int>> news[] = {{8, {Button::Partner}},  {10, {Button::Pet}},
                                                {17, {Button::Fashion}}, {18, {Button::League}},
                                                {20, {Button::Trade}},   {25, {Button::House}}};
  for (const auto& [level, types] : news) {
    const std::set<int> before = shown();
    role().setLevel(level);
    settle();
    EXPECT_EQ(without(shown(), before), types) << level;
  }

  role().setLevel(30);
  settle();
  const std::set<int> all = shown();
  for (const int type : {Button::Rank, Button::Production, Button::HonorTitle, Button::Recycle, Button::Award,
                         Button::Activity, Button::NewEvent})
    EXPECT_TRUE(all.contains(type)) << type;
  // The full set was taken before this switch, so the difference is exactly the set of buttons
  // that hiding paid features removes.
  ZQGameClient::Instance().setPaidHidden(true);
  EXPECT_EQ(without(all, shown()),
            (std::set<int>{Button::Chargefirst, Button::LuckDraw, Button::Chargeback}));
}

// Each system alone, with every button in the drawer.
TEST_F(ButtonsTest, ASystemLightsTheHubAndItsButtonAlike) {
  // Gives each number from Package to Facebook a row in list 1, with the number itself as its
  // icon; type 4 becomes "1,4,4". No button is then missing from the drawer for want of a row.
  std::string rows = "iListtype,iButtontype,strMainsystembuttonicon\n";
  for (int type = Button::Package; type <= Button::Facebook; ++type)
    rows += formatText("1,%d,%d\n", type, type);
  // The tables have to be in place before the login, which is why this test starts the game
  // itself.
  start(packTablesOverSample("all-buttons", {{"mainsystembutton", rows}}));
  logIn({.level = 60});
  play("league 1\njourney 1\nwait 1");
  uimainsystembutton& hub = uimainsystembutton::Instance();
  // The red points are read from the drawer's rows, so the drawer must be open before the first
  // pass.
  hub.showMainBottom();
  // This lambda hides the fixture's function of the same name, hence the qualified call inside. It
  // returns the types, read from the number kept on a row's button, whose red point is active once
  // the pass has settled.
  const auto lightOnly = [&](std::initializer_list<int> systems) {
    ButtonsTest::lightOnly(systems);
    ZQRPManager::Instance().updateRP(true);
    settle();
    std::set<int> lit;
    for (const auto& item : control("uimainsystembutton", "uilist_systembutton").items())
      if (item->child("image_redpoint")->IsActive())
        lit.insert(static_cast<int>(numberOf(item->child("button_systembutton"))));
    return lit;
  };
  // Some buttons may be lit with no system on. They are the baseline taken off every later result,
  // while the hub's own flag must start out false.
  const std::set<int> anyway = lightOnly({});
  ASSERT_FALSE(hub.isMainRedpoint());

  // Buttons with a test of their own, of which the hub knows nothing.
  const std::map<int, int> own = {{RPSystem::EquipRecast, Button::Package},
                                  {RPSystem::Produce, Button::Production},
                                  {RPSystem::Recycle, Button::Recycle},
                                  {RPSystem::JourneyPoint, Button::Journey}};
  // What must be left once the baseline and the button from the first map are gone. EquipRecast is
  // in both: it lights Package, which is erased, and SubPackage, which has to remain alone.
  const std::map<int, int> known = {{RPSystem::EquipRecast, Button::SubPackage},
                                    {RPSystem::EquipGemCompose, Button::Equip},
                                    {RPSystem::SkillSet, Button::Skill},
                                    {RPSystem::PetSetFree, Button::Pet},
                                    {RPSystem::PartnerLottery, Button::Partner},
                                    {RPSystem::LeagueSign, Button::League},
                                    {RPSystem::HonoraryTitle, Button::HonorTitle},
                                    {RPSystem::Fashion, Button::Fashion},
                                    {RPSystem::Award, Button::Award},
                                    {RPSystem::NewEvent, Button::NewEvent}};
  // Walks every number between the two ends, so systems that neither map names are still held to
  // the rule that the hub is lit exactly when a button is.
  for (int system = RPSystem::EquipOn; system <= RPSystem::Award; ++system) {
    std::set<int> lit = without(lightOnly({system}), anyway);
    // erase() returns 1 if the button was lit, so this line both checks the button and removes it.
    // It must come before the comparison with the hub, whose flag takes no account of these
    // buttons.
    if (own.contains(system)) EXPECT_EQ(lit.erase(own.at(system)), 1u) << system;
    EXPECT_EQ(hub.isMainRedpoint(), !lit.empty()) << system;
    if (known.contains(system)) EXPECT_EQ(lit, std::set<int>{known.at(system)}) << system;
  }
}

TEST_F(ButtonsTest, PressesOpenTheirScreens) {
  logIn({.level = 30});
  for (const auto& [icon, dialog] : {std::pair{"package", "uipackage"},
                                     {"skill", "uiplayerskill"},
                                     {"production", "uiproduce"},
                                     {"recycle", "uirecycle"},
                                     {"fashion", "uifashion"},
                                     {"honortitle", "uihonorarytitle"},
                                     {"breakstar", "uiequipstarnew"}}) {
    press(icon);
    settle();
    EXPECT_TRUE(isShown(dialog)) << icon;
    closeAll();
  }
  for (const auto& [icon, dialog] :
       {std::pair{"legendweapon", "uilegendweapon"}, {"mall", "uimallmain"}, {"trade", "uitrade"}}) {
    // These three sit in the activity strip, whose list and button have other names than the
    // drawer's, so press() can't reach them.
    play(formatText("tap uimainsystembutton uilist_activity/[main_%s]/button_activity", icon));
    settle();
    EXPECT_TRUE(isShown(dialog)) << icon;
    closeAll();
  }
  // The two taps leave both dialogs open at once, which is why neither is closed in between.
  play("tap uimainrole button_myself_head\ntap uimainrole button_recovery");
  EXPECT_TRUE(isShown("uipackage"));
  EXPECT_TRUE(isShown("uidrug"));
}

TEST_F(ButtonsTest, EquipmentOpensOnGemsOnlyWhenStrengtheningHasNothingToDo) {
  logIn({.level = 30});
  play("wear 10001");
  settle();
  // Closing comes first, or a page opened by the previous case could satisfy this one. The lights
  // are set before the press because the press decides on the page.
  const auto opens = [](std::initializer_list<int> lit, const char* page) {
    closeAll();
    lightOnly(lit);
    press("equip");
    return isShown(page);
  };
  // With nothing lit the strengthening page is the default. Either gem system alone turns the
  // choice to gems, and strengthening wins again as soon as it is lit beside them.
  EXPECT_TRUE(opens({}, "uiequipstrengthen"));
  EXPECT_TRUE(opens({RPSystem::EquipGem}, "uiequipgem"));
  EXPECT_TRUE(opens({RPSystem::EquipGemCompose}, "uiequipgem"));
  EXPECT_TRUE(opens({RPSystem::EquipGem, RPSystem::EquipStrengthen}, "uiequipstrengthen"));
}

}  // namespace
}  // namespace zq
