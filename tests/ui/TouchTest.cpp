/*
 * Checks how touches and ids reach dialogs: paths are split into dialog and control, a touch
 * closes popups and may open a tip, a popup is placed beside its anchor, and screens open and
 * close by number. Some tests call the manager's touch handler directly, others tap through the
 * headless UI or the client's commands, which must end up in the same handling. The last tests
 * cover the keypad's input and the callbacks kept for a return or a map change.
 */
#include "ui/UITest.h"
#include "ui/ZQCloseUIAction.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/uiclickeffect.h"
#include "ui/uiinputnumber.h"
#include "ui/uiinquiry.h"
#include "ui/uiintroduction.h"
#include "ui/uirewardpreview.h"
#include "ui/uitip.h"

namespace zq {

using TouchTest = UITest;

TEST_F(TouchTest, PathsNameADialogAndAGroup) {
  // The dialog is the first part of a path and the group the last but one, so with two parts both
  // are the same. A path without a slash names neither.
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"uipackage/group/button", "uipackage", "group"},
      {"a/b/c/d", "a", "c"},
      {"uipackage/button", "uipackage", "uipackage"},
      {"uipackage", "", ""},
      {"", "", ""},
  };
  for (const auto& [path, dialog, control] : cases) {
    EXPECT_EQ(UIManager::getUIDlgNameByPath(path), dialog) << path;
    EXPECT_EQ(UIManager::getUIObjectNameByPath(path), control) << path;
  }
  uitip::Instance().show("Title", "b");
  const auto [dialog, control] = manager.getUIByPath("uitip/text_title");
  EXPECT_EQ(dialog, &uitip::Instance());
  EXPECT_EQ(control->GetText(), "Title");
  EXPECT_EQ(manager.getUIByPath("uitip").first, nullptr);
  // With true, a dialog that this test hasn't opened isn't returned; without it, its instance is.
  EXPECT_EQ(manager.getDlgByName("uiintroduction", true), nullptr);
  EXPECT_EQ(manager.getDlgByName("uiintroduction"), &uiintroduction::Instance());
}

TEST_F(TouchTest, ATouchElsewhereClosesPopupsAndMayShowATip) {
  uiinputnumber& keypad = uiinputnumber::Instance();
  uiclickeffect::Instance().SetShow(true);
  auto& effect = control(uiclickeffect::Instance(), "group_effect");
  const int played = effect.particles;
  keypad.show(9, nullptr);
  // A touch on the popup's own control leaves it open.
  manager.onUITouchEvent("uiinputnumber/button_1", 1, 2, false);
  EXPECT_TRUE(keypad.IsShow());
  EXPECT_FALSE(uitip::Instance().IsShow());
  manager.onUITouchEvent("uiinquiry/group/button", 1, 2, true);
  EXPECT_FALSE(keypad.IsShow());
  // Of the two touches so far, only one has played the effect.
  EXPECT_EQ(effect.particles, played + 1);
  EXPECT_EQ(text(uitip::Instance(), "text_title"), "Title");
  // The tip depends on the group in the path: "group" has a tip of its own, while a button
  // directly under the dialog gets the one for the whole dialog.
  manager.onUITouchEvent("uiinquiry/button", 1, 2, true);
  EXPECT_EQ(text(uitip::Instance(), "text_title"), "Whole");
}

TEST_F(TouchTest, ThePlayersTapsAreTouches) {
  uibase &keypad = uiinputnumber::Instance(), &reward = uirewardpreview::Instance();
  uiinquiry::Instance().show("uitower", {});
  keypad.SetShow(true);
  // The tap must go through the same steps as a direct call of onUITouchEvent: the keypad closes
  // and the tip opens.
  EXPECT_TRUE(client->run("tap uiinquiry button_close"));
  EXPECT_FALSE(keypad.IsShow());
  EXPECT_EQ(text(uitip::Instance(), "text_title"), "Whole");
  // The keypad stays for a tap on the scene.
  for (uibase* popup : {&keypad, &reward}) popup->SetShow(true);
  EXPECT_TRUE(client->run("world 0 0"));
  EXPECT_TRUE(keypad.IsShow());
  EXPECT_FALSE(reward.IsShow());
}

TEST_F(TouchTest, OneOfAChoiceIsOn) {
  uibase& settings = *uibase::find("uisetting");
  settings.SetShow(true);
  const auto on = [&](const char* toggle) { return control(settings, toggle).GetToggleOn(); };
  // toggle_many and toggle_less exclude each other, and a second tap on the one that is on doesn't
  // turn it off. toggle_npchide is independent of both.
  for (const char* tapped : {"toggle_many", "toggle_less", "toggle_less", "toggle_npchide"})
    EXPECT_TRUE(HeadlessUI::Instance().tap("uisetting", tapped));
  EXPECT_EQ(std::tuple(on("toggle_many"), on("toggle_less"), on("toggle_npchide")),
            std::tuple(false, true, true));
}

TEST_F(TouchTest, APopupFindsItsPlaceBesideItsAnchor) {
  auto anchor = std::make_shared<HeadlessControl>("anchor");
  anchor->SetHeight(50);
  uiintroduction& popup = uiintroduction::Instance();
  popup.SetShow(true);
  auto& panel = control(popup, "iteminfo_bg");
  panel.SetWidth(400);
  panel.SetHeight(300);
  struct Case {
    double x, y, panelX, panelY;
  };
  const Case cases[] = {
      {0, 0, -250, 175},                             // to the left and raised
      {-900, 0, -650, 175},                          // no room on the left
      {0, 400, -250, 390},                           // no room above
      {-900, 400, -650, 390}, {-510, 0, -760, 175},  // the left just fits
  };
  // Without an anchor there is nothing to place the popup by, so the panel stays where it is.
  manager.onPopupReposition(popup);
  EXPECT_EQ(panel.GetPosX(), 0);
  for (const Case& one : cases) {
    anchor->SetPos(one.x, one.y);
    manager.addPopup(popup, anchor);
    manager.onPopupReposition(popup);
    EXPECT_EQ(std::pair(panel.GetPosX(), panel.GetPosY()), std::pair(one.panelX, one.panelY));
  }
  panel.SetPos(1, 1);
  // The manager must not keep the anchor alive. Once it is gone, the panel keeps its position.
  anchor.reset();
  manager.onPopupReposition(popup);
  EXPECT_EQ(panel.GetPosX(), 1);
}

TEST_F(TouchTest, HelpAlwaysShowsItsOwnText) {
  uiinquiry& help = uiinquiry::Instance();
  help.show("uinothing", {});
  EXPECT_FALSE(help.IsShow());
  help.show("uitower", {});
  EXPECT_EQ(text(help, "text_info"), "Climb");
  help.show("uitrade", {});
  EXPECT_EQ(text(help, "text_title"), "Trade");
  // A dialog without a help text neither opens the help nor replaces the text that is already
  // open.
  help.show("uinothing", {});
  EXPECT_EQ(text(help, "text_title"), "Trade");
  EXPECT_TRUE(HeadlessUI::Instance().tap("uiinquiry", "button_close"));
  EXPECT_FALSE(help.IsShow());

  uiintroduction& introduction = uiintroduction::Instance();
  introduction.show(9, {});
  EXPECT_FALSE(introduction.IsShow());
  introduction.show(2, {});
  introduction.show(3, {});
  EXPECT_EQ(text(introduction, "text_title"), "Sort");
}

TEST_F(TouchTest, TheKeypadReportsEachKey) {
  uiinputnumber& keypad = uiinputnumber::Instance();
  std::vector<int> reported;
  const auto report = [&](int value) { reported.push_back(value); };
  const auto type = [&](const std::string& keys) {
    reported.clear();
    for (const char key : keys)
      HeadlessUI::Instance().tap("uiinputnumber", key == '<' ? "button_back" : std::string("button_") + key);
    return reported;
  };
  keypad.show(30, report, EUIInputNumberPos::MallShop);
  EXPECT_EQ(control(keypad, "group").GetPosX(), -468);
  // The limit is 30. After 0 and 5, the next 0 makes 50 and is cut to 30, and so is the 307 that 7
  // makes. Going back drops the last digit: 3, then 0, and it stays at 0.
  EXPECT_EQ(type("0507<<<"), (std::vector<int>{0, 5, 30, 30, 3, 0, 0}));
  keypad.show(2000000000, report);
  // The digits go beyond what an int holds, so the limit has to apply before the value can
  // overflow.
  EXPECT_EQ(type("19999999999").back(), 2000000000);
  EXPECT_TRUE(HeadlessUI::Instance().tap("uiinputnumber", "button_ok"));
  EXPECT_FALSE(keypad.IsShow());
  // Without a position the group stays where the mall shop put it. With a limit of 0 each key
  // reports 0.
  keypad.show(0, report);
  EXPECT_EQ(control(keypad, "group").GetPosX(), -468);
  EXPECT_EQ(type("7"), std::vector<int>{0});
}

TEST_F(TouchTest, ScreensOpenAndCloseByTheirId) {
  auto& action = ZQOpenUIAction::Instance();
  auto& closing = ZQCloseUIAction::Instance();
  uibase& tip = uitip::Instance();
  EXPECT_TRUE(action.openUI(1, {5, 6}));
  EXPECT_TRUE(tip.IsShow());
  EXPECT_TRUE(closing.closeUI(1));
  EXPECT_FALSE(tip.IsShow());
  // Closing a screen that is already closed still counts as done; false is kept for ids that name
  // no screen.
  EXPECT_TRUE(closing.closeUI(1));
  EXPECT_TRUE(action.openUI(2));  // refuses without a page, and counts as opened
  EXPECT_TRUE(action.openUI(4, {1}));
  EXPECT_NE(HeadlessUI::Instance().screenText("uiwinorlose"), "");
  EXPECT_FALSE(action.openUI(std::nullopt));
  for (const int nothing : {3, 99}) {
    EXPECT_FALSE(action.openUI(nothing));
    EXPECT_FALSE(closing.closeUI(nothing));
  }
}

TEST_F(TouchTest, ReturnsRunOnce) {
  auto& action = ZQOpenUIAction::Instance();
  std::string runs;
  action.setUIBackFunc([&] { runs += 'a'; });
  // The second function replaces the first, so 'a' is never run. What it sets while it runs is
  // dropped when the call ends, so the second doUIBack does nothing and 'c' is missing too.
  action.setUIBackFunc([&] {
    runs += 'b';
    action.setUIBackFunc([&] { runs += 'c'; });
  });
  action.setMapChangeFinishFunc([&] { runs += 'm'; });
  action.doUIBack();
  action.doUIBack();
  action.onMapChangeFinish();
  action.setMapChangeFinishFunc([&] { runs += 'n'; });
  // reset drops the waiting function, so 'n' isn't run.
  action.reset();
  action.onMapChangeFinish();
  EXPECT_EQ(runs, "bm");
}

}  // namespace zq
