// What the buttons are in the sample game, with the real features behind them.
#include "core/ZQGameClient.h"
#include "mainscreen/MainSystemButton.h"
#include "mainscreen/mainscreen.enums.h"
#include "shared/ZQRPManager.h"
#include "support/SampleGameTest.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

using Button = EMainSystemButton;

class ButtonsTest : public SampleGameTest {
 protected:
  // The types for which a test holds.
  static std::set<int> where(std::function<bool()> MainSystemButton::*test) {
    std::set<int> types;
    for (const MainSystemButton& button : mainSystemButtons())
      if ((button.*test)()) types.insert(button.eType);
    return types;
  }
  static std::set<int> without(std::set<int> all, const std::set<int>& some) {
    for (const int type : some) all.erase(type);
    return all;
  }
  static void press(const std::string& icon) {
    HeadlessUI::Instance().tap("uimainsystembutton", "button_system");
    ASSERT_TRUE(HeadlessUI::Instance().tap("uimainsystembutton",
                                           "uilist_systembutton/[main_" + icon + "]/button_systembutton"));
  }
  static void closeAll() { UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN); }
  static void lightOnly(std::initializer_list<int> systems) {
    ZQRPManager::Instance().reset();
    for (const int system : systems) ZQRPManager::Instance().updateCondition(system, 1, {});
  }
};

TEST_F(ButtonsTest, EachComesWithItsModule) {
  logIn({.level = 7});
  const std::pair<int, std::set<int>> news[] = {{8, {Button::Partner}},  {10, {Button::Pet}},
                                                {17, {Button::Fashion}}, {18, {Button::League}},
                                                {20, {Button::Trade}},   {25, {Button::House}}};
  for (const auto& [level, types] : news) {
    const std::set<int> before = where(&MainSystemButton::funcIsShow);
    role().setLevel(level);
    settle();
    EXPECT_EQ(without(where(&MainSystemButton::funcIsShow), before), types) << level;
  }

  role().setLevel(30);
  settle();
  const std::set<int> all = where(&MainSystemButton::funcIsShow);
  for (const int type : {Button::Rank, Button::Production, Button::HonorTitle, Button::Recycle, Button::Award,
                         Button::Activity, Button::NewEvent})
    EXPECT_TRUE(all.contains(type)) << type;
  ZQGameClient::Instance().setPaidHidden(true);
  EXPECT_EQ(without(all, where(&MainSystemButton::funcIsShow)),
            (std::set<int>{Button::Chargefirst, Button::LuckDraw, Button::Chargeback}));
}

TEST_F(ButtonsTest, BadgesLightTheirButtons) {
  logIn({.level = 30});
  lightOnly({});
  const std::set<int> anyway = where(&MainSystemButton::funcIsTip);
  const std::pair<int, std::set<int>> cases[] = {
      {RPSystem::EquipRecast, {Button::Package, Button::SubPackage}},
      {RPSystem::EquipCheckup, {Button::SubPackage}},
      {RPSystem::EquipGemCompose, {Button::Equip}},
      {RPSystem::SkillSet, {Button::Skill}},
      {RPSystem::PartnerSystem, {Button::Partner}},
      {RPSystem::Produce, {Button::Production}},
      {RPSystem::Recycle, {Button::Recycle}},
      {RPSystem::HonoraryTitle, {Button::HonorTitle}},
      {RPSystem::Award, {Button::Award}},
      {RPSystem::NewEvent, {Button::NewEvent}},
      {RPSystem::JourneyPoint, {Button::Journey}}};
  for (const auto& [system, types] : cases) {
    lightOnly({system});
    EXPECT_EQ(without(where(&MainSystemButton::funcIsTip), anyway), types) << system;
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
    play(formatText("tap uimainsystembutton uilist_activity/[main_%s]/button_activity", icon));
    settle();
    EXPECT_TRUE(isShown(dialog)) << icon;
    closeAll();
  }
  play("tap uimainrole button_myself_head\ntap uimainrole button_recovery");
  EXPECT_TRUE(isShown("uipackage"));
  EXPECT_TRUE(isShown("uidrug"));
}

TEST_F(ButtonsTest, EquipmentOpensOnGemsOnlyWhenStrengtheningHasNothingToDo) {
  logIn({.level = 30});
  play("wear 10001");
  settle();
  const auto opens = [](std::initializer_list<int> lit, const char* page) {
    closeAll();
    lightOnly(lit);
    press("equip");
    return isShown(page);
  };
  EXPECT_TRUE(opens({}, "uiequipstrengthen"));
  EXPECT_TRUE(opens({RPSystem::EquipGem}, "uiequipgem"));
  EXPECT_TRUE(opens({RPSystem::EquipGemCompose}, "uiequipgem"));
  EXPECT_TRUE(opens({RPSystem::EquipGem, RPSystem::EquipStrengthen}, "uiequipstrengthen"));
}

}  // namespace
}  // namespace zq
