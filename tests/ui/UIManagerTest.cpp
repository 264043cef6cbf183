/*
 * Checks how the UI manager decides what is on the screen as states change, and how it runs
 * animated values. A state closes dialogs and disables canvases; a temporary state lies over
 * another one and hides dialogs that must come back when it ends. The tests therefore tell IsShow,
 * whether a dialog is open, from what the headless UI really displays. Further tests cover the
 * unloading of idle dialogs, closing with an animation, and progress values that advance with each
 * updateAnimeProgress.
 */
#include "activity/uiwhitemapbossdead.h"
#include "pet/uisavepet.h"
#include "skill/uirevive.h"
#include "ui/UITest.h"
#include "ui/uiinquiry.h"
#include "ui/uimessagebox.h"
#include "ui/uinightdark.h"
#include "ui/uinotificationboard.h"
#include "ui/uinotificationhuge.h"
#include "ui/uitip.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {

using UIManagerTest = UITest;

TEST_F(UIManagerTest, AStateKeepsWhatItsRowNames) {
  uitip& tip = uitip::Instance();
  uibase &help = uiinquiry::Instance(), &question = uimessagebox::Instance();
  tip.show("a", "b");
  help.SetShow(true);
  question.SetShow(true);
  const int before = manager.getUIState();
  manager.setUIState(UIConstants::UISTATE_MAIN);
  // Setting the same state again must not overwrite the old state, which would then be MAIN as
  // well.
  manager.setUIState(UIConstants::UISTATE_MAIN);
  EXPECT_EQ(manager.getUIOldState(), before);
  EXPECT_TRUE(tip.IsShow());
  EXPECT_TRUE(question.IsShow());
  EXPECT_FALSE(help.IsShow());

  help.SetShow(true);
  manager.setForShot();
  EXPECT_FALSE(tip.IsShow());
  manager.setForShot();
  EXPECT_FALSE(help.IsShow());
  // Hiding for a shot isn't a change of state, so the old state is still the one from before MAIN.
  EXPECT_EQ(manager.getUIOldState(), before);
}

TEST_F(UIManagerTest, AStateMayCloseWindowsOnly) {
  uibase &tip = uitip::Instance(), &help = uiinquiry::Instance(), &huge = uinotificationhuge::Instance();
  // On the HUD canvas this dialog is no window, so the state leaves it alone. The help stays for
  // another reason: it is a window, but this state keeps it.
  huge.SetCanvasType(UIConstants::CANVAS_HUD);
  for (uibase* dialog : {&tip, &help, &huge}) dialog->SetShow(true);
  manager.hideAllUIDlg(UIConstants::UISTATE_HOUSE);
  EXPECT_FALSE(tip.IsShow());
  EXPECT_TRUE(help.IsShow());
  EXPECT_TRUE(huge.IsShow());
}

TEST_F(UIManagerTest, NothingShowsWhileDialogsAreHidden) {
  uibase& help = uiinquiry::Instance();
  // While this flag is set, showing a dialog doesn't even load it or start its life time.
  // hideAllUIDlg clears the flag, so the next SetShow works.
  manager.isHidingUI = true;
  help.SetShow(true);
  EXPECT_FALSE(help.IsLoaded());
  EXPECT_FALSE(help.getLifeTime());
  manager.hideAllUIDlg();
  help.SetShow(true);
  EXPECT_TRUE(help.IsShow());
}

TEST_F(UIManagerTest, CanvasesFollowTheState) {
  using C = UIConstants;
  const std::pair<int, std::set<int>> cases[] = {
      {C::UISTATE_MAIN, {C::CANVAS_CutScene}},
      {C::UISTATE_WATCH, {C::CANVAS_Windows, C::CANVAS_WorldSpace, C::CANVAS_HUD}},
      {C::UISTATE_VIDEO, {}},
      {C::UISTATE_PHOTO, {C::CANVAS_WorldSpace, C::CANVAS_CutScene}},
  };
  // The states follow each other without a reset, so each set must replace the one before. VIDEO,
  // for example, has to enable again the three canvases that WATCH disabled.
  for (const auto& [state, disabled] : cases) {
    manager.setUIState(state);
    EXPECT_EQ(HeadlessUI::Instance().disabledCanvases, disabled) << state;
  }
}

TEST_F(UIManagerTest, TemporaryStatesEndInAnyOrder) {
  using C = UIConstants;
  for (const bool lastFirst : {true, false}) {
    manager.setUIState(C::UISTATE_HOUSE);
    manager.enterTemporaryState(C::UISTATE_VIDEO);
    manager.enterTemporaryState(C::UISTATE_WATCH);
    // In the second round the lower state ends first. The upper one must stay current, and when it
    // ends the way leads to HOUSE, not back to the VIDEO that is already over.
    manager.leaveTemporaryState(lastFirst ? C::UISTATE_WATCH : C::UISTATE_VIDEO);
    EXPECT_EQ(manager.getUIState(), lastFirst ? C::UISTATE_VIDEO : C::UISTATE_WATCH);
    manager.leaveTemporaryState(lastFirst ? C::UISTATE_VIDEO : C::UISTATE_WATCH);
    EXPECT_EQ(manager.getUIState(), C::UISTATE_HOUSE);
  }
  // What never was one gives way to the main screen, not to what came last.
  manager.enterTemporaryState(C::UISTATE_PHOTO);
  manager.leaveTemporaryState(C::UISTATE_PHOTO);
  // HOUSE is current here but was set with setUIState, so there is nothing beneath it to return
  // to.
  manager.leaveTemporaryState(C::UISTATE_HOUSE);
  EXPECT_EQ(manager.getUIState(), C::UISTATE_MAIN);
  // A change of map in between counts.
  manager.enterTemporaryState(C::UISTATE_VIDEO);
  // The state set meanwhile replaces the temporary one, so leaving VIDEO afterwards must not bring
  // back MAIN.
  manager.setUIState(C::UISTATE_LOADING);
  manager.leaveTemporaryState(C::UISTATE_VIDEO);
  EXPECT_EQ(manager.getUIState(), C::UISTATE_LOADING);
}

// Here all states but the house's close everything that they may.
TEST_F(UIManagerTest, AnOverlayTakesNothingThatAPlayerNeeds) {
  using C = UIConstants;
  const std::pair<int, uibase*> overlays[] = {{C::UISTATE_WATCH, uibase::find("uicutscene2")},
                                              {C::UISTATE_VIDEO, uibase::find("uicutscene")},
                                              {C::UISTATE_PHOTO, uibase::find("uiphoto")}};
  HeadlessUI& ui = HeadlessUI::Instance();
  uibase &line = uiinquiry::Instance(), &revival = uirevive::Instance(), &rescue = uisavepet::Instance(),
         &result = uiwhitemapbossdead::Instance();
  line.SetCanvasType(C::CANVAS_HUD);
  for (const int under : {C::UISTATE_MAIN, C::UISTATE_HOUSE})
    for (const auto& [state, overlay] : overlays) {
      // Start each round from a plain state and open the dialogs again, since a state may have
      // closed them.
      manager.setUIState(under);
      line.SetShow(true);
      revival.SetShow(true);
      rescue.SetShow(true);
      manager.enterTemporaryState(state);
      EXPECT_TRUE(ui.isVisible(host(*overlay))) << state;
      // This dialog opens under the overlay and isn't among those hidden on entry, yet it must be
      // visible once the overlay has gone.
      result.SetShow(true);  // comes meanwhile
      // A flight hides the HUD alone.
      for (const uibase* dialog : {&line, &revival, &rescue})
        EXPECT_EQ(ui.isVisible(host(*dialog)), state == C::UISTATE_VIDEO && dialog != &line)
            << state << dialog->getName();
      // The overlay closes with its state, and the hidden dialogs return even over MAIN, which
      // would close them if it were set afresh.
      manager.leaveTemporaryState(state);
      EXPECT_FALSE(overlay->IsShow()) << state;
      for (const uibase* dialog : {&line, &revival, &rescue, &result})
        EXPECT_TRUE(ui.isVisible(host(*dialog))) << state << dialog->getName();
    }
  // Another map has no use for them.
  manager.enterTemporaryState(C::UISTATE_PHOTO);
  // The change of map ends the photo state for good: its overlay closes, and the dialogs hidden
  // beneath it are closed instead of being kept for later.
  manager.beginMapChange();
  manager.setMapState(C::UISTATE_LOADING);
  for (const char* name : {"uiphoto", "uirevive", "uiinquiry"}) EXPECT_FALSE(uibase::find(name)->IsShow());
  // But what opens while it loads is for the player who arrives.
  uibase& shop = *uibase::find("uishop");
  manager.enterTemporaryState(C::UISTATE_VIDEO);
  for (uibase* dialog : {&line, &result, &shop}) dialog->SetShow(true);
  // The new map's state goes beneath the running VIDEO, so it shows only when VIDEO is left.
  manager.setMapState(C::UISTATE_MAIN);
  EXPECT_EQ(manager.getUIState(), C::UISTATE_VIDEO);
  manager.leaveTemporaryState(C::UISTATE_VIDEO);
  EXPECT_EQ(manager.getUIState(), C::UISTATE_MAIN);
  // The first pass finds the dialogs visible after the arrival. MAIN is then set directly, which
  // closes them, so the second pass finds none.
  for (const bool arrives : {true, false}) {
    for (const uibase* dialog : {&line, &result, &shop})
      EXPECT_EQ(ui.isVisible(host(*dialog)), arrives) << dialog->getName();
    manager.setUIState(C::UISTATE_MAIN);
  }
}

TEST_F(UIManagerTest, TheHudIsHiddenAndShownAsItWas) {
  uibase& line = uiinquiry::Instance();
  line.SetCanvasType(UIConstants::CANVAS_HUD);
  manager.setUIState(UIConstants::UISTATE_MAIN);
  line.SetShow(true);
  // The dialog is only hidden from view: it still counts as shown, so showBasicUI can bring it
  // back as it was.
  manager.hideBasicUI();
  EXPECT_TRUE(line.IsShow());
  EXPECT_EQ(HeadlessUI::Instance().screenText("uiinquiry"), "");
  manager.showBasicUI();
  EXPECT_NE(HeadlessUI::Instance().screenText("uiinquiry"), "");
  manager.setUIState(UIConstants::UISTATE_VIDEO);
  // During VIDEO the HUD is hidden by the state, and showBasicUI must not override that.
  manager.showBasicUI();
  EXPECT_TRUE(line.IsFakeHidden());
}

TEST_F(UIManagerTest, NightMapsAreDark) {
  ZQCsvWorldMap map;
  ZQSceneManager::Instance().csvWorldMap = &map;
  for (const bool night : {true, false, true}) {
    map.bIsNight = night;
    // The state is MAIN each time, so setting it has to read the map again even without a change.
    manager.setUIState(UIConstants::UISTATE_MAIN);
    EXPECT_EQ(uinightdark::Instance().IsShow(), night);
  }
  // The map is local to this test, so the singleton must not keep pointing to it.
  ZQSceneManager::Instance().csvWorldMap = nullptr;
}

TEST_F(UIManagerTest, AMapsModeShowsAndHidesDialogs) {
  uibase &board = uinotificationboard::Instance(), &huge = uinotificationhuge::Instance();
  // With true as second argument the call gives way to the map's mode, which hides the board. A
  // plain SetShow opens it all the same, until doUIMode applies the mode to what is open.
  board.SetShow(true, true);
  EXPECT_FALSE(board.IsShow());
  board.SetShow(true);
  manager.doUIMode();
  EXPECT_FALSE(board.IsShow());
  EXPECT_TRUE(huge.IsShow());  // of its two rows the later one decides
  // The mode shows this dialog, so such calls may both hide and show it.
  huge.SetShow(false, true);
  EXPECT_FALSE(huge.IsShow());
  huge.SetShow(true, true);
  EXPECT_TRUE(huge.IsShow());
}

TEST_F(UIManagerTest, IdleDialogsUnloadOnTheMainScreenOnly) {
  uitip& tip = uitip::Instance();
  tip.show("a", "b");
  const UIObject title = tip.GetUIObject("text_title");
  // Neither this popup entry nor the title handle may keep the dialog's controls alive; after the
  // unloading the handle tests false.
  manager.addPopup(uiinquiry::Instance(), title);
  tip.SetShow(false);
  client->wait(12);
  EXPECT_TRUE(tip.IsLoaded());
  // The idle time has already passed in the other state, so on the main screen the dialog goes
  // almost at once.
  manager.setUIState(UIConstants::UISTATE_MAIN);
  client->wait(0.1);
  EXPECT_FALSE(tip.IsLoaded());
  EXPECT_FALSE(title);
  EXPECT_TRUE(uimessagebox::Instance().IsLoaded());
  uiinquiry::Instance().SetShow(true);
  client->wait(12);
  EXPECT_TRUE(uiinquiry::Instance().IsShow()) << "what the player reads stays";

  tip.show("again", "bound anew");
  EXPECT_EQ(text(tip, "text_title"), "again");
  tip.SetShow(false);
  client->wait(6);
  // Hiding it again starts the idle time anew: 6 s later it is still loaded, though 12 s have
  // passed since the first time. After 11 s it is gone.
  tip.SetShow(false);
  client->wait(6);
  EXPECT_TRUE(tip.IsLoaded());
  client->wait(5);
  EXPECT_FALSE(tip.IsLoaded());
}

TEST_F(UIManagerTest, ACloseWaitsForItsAnimation) {
  uitip& tip = uitip::Instance();
  tip.show("a", "b");
  host(tip).fullScreen = true;
  EXPECT_EQ(host(tip).played, std::vector<std::string>{"open"});
  EXPECT_TRUE(HeadlessUI::Instance().tap("uitip", "button_close"));
  EXPECT_EQ(host(tip).played, (std::vector<std::string>{"open", "close", "shut"}));
  EXPECT_TRUE(tip.IsShow());
  // Full screen ends at once, so what lies behind is ready while the closing animation still
  // plays.
  EXPECT_FALSE(host(tip).fullScreen);
  client->wait(0.2);
  // A second close must not start the time again. The dialog is still there at 0.4 s and gone at
  // 0.6 s, counted from the tap; a new start would keep it beyond that.
  manager.onDlgClose(tip);
  client->wait(0.2);
  EXPECT_TRUE(tip.IsShow());
  client->wait(0.2);
  EXPECT_FALSE(tip.IsShow());

  // Shown again before the time is up, it stays, whether or not it was hidden in between.
  for (const bool hidden : {true, false}) {
    tip.SetShow(true);
    manager.onDlgClose(tip);
    if (hidden) tip.SetShow(false);
    // Showing it cancels the waiting close, which would otherwise hide the dialog within the next
    // second.
    tip.SetShow(true);
    EXPECT_EQ(host(tip).played.back(), "open") << hidden;
    client->wait(1);
    EXPECT_TRUE(tip.IsShow()) << hidden;
  }
  manager.onDlgClose(tip);
  tip.show("c", "d");
  client->wait(1);
  EXPECT_TRUE(tip.IsShow());
  EXPECT_EQ(text(tip, "text_title"), "c");

  uibase& huge = uinotificationhuge::Instance();
  huge.SetShow(true);
  // Here the close takes effect at once, without a wait as for the tip.
  manager.onDlgClose(huge);
  EXPECT_FALSE(huge.IsShow());
}

class AnimeProgressTest : public UITest {
 protected:
  // Declared before bar, so it is destroyed after the listener that writes to it.
  std::vector<double> values;
  AnimeListener bar{[this](double value, std::int64_t) { values.push_back(value); }};
};

TEST_F(AnimeProgressTest, RunsToItsTargetAndEnds) {
  manager.startAnimeProgress(0, 10, bar, 2);
  manager.updateAnimeProgress(1);
  // The same listener continues from its current value, not from the given 0, and the sign of the
  // speed is ignored. From 2 it goes to 4, then to 5 instead of 6, and reports 5 once more as its
  // last call. The other updates add nothing.
  manager.startAnimeProgress(0, 5, bar, -2);  // goes on from 2
  for (int i = 0; i < 5; ++i) manager.updateAnimeProgress(1);
  EXPECT_EQ(values, (std::vector<double>{2, 4, 5, 5}));

  values.clear();
  manager.startAnimeProgressWithTime(50, 40, bar, 1);  // downwards at the least speed
  manager.updateAnimeProgress(1);
  // Again it goes on from the current value: (60 - 49.5) / 2 = 5.25 a second, which gives 54.75.
  manager.startAnimeProgressWithTime(0, 60, bar, 2);
  manager.updateAnimeProgress(1);
  EXPECT_EQ(values, (std::vector<double>{49.5, 54.75}));
}

TEST_F(AnimeProgressTest, EndsByKeyByCallbackAndWithItsOwner) {
  std::vector<std::int64_t> rows;
  auto row = std::make_unique<AnimeListener>([&](double, std::int64_t data) {
    rows.push_back(data);
    // Stops an entry while the manager is still going through them in the same update. Key 2 must
    // not be called any more, and key 3 must not be skipped.
    if (data == 1) manager.stopAnimeProgress(AnimeKey(std::int64_t{2}));
  });
  // One listener runs three times at once because each run has its own key. The key is also passed
  // as data, so the callback can tell them apart.
  for (std::int64_t key : {1, 2, 3}) manager.startAnimeProgress(0, 10, *row, 1, key, key);
  manager.startAnimeProgress(0, 10, bar, 1);
  manager.updateAnimeProgress(1);
  EXPECT_EQ(rows, (std::vector<std::int64_t>{1, 3}));
  manager.stopAnimeProgressByFunc(bar);
  // Destroying the listener must end its runs for keys 1 and 3; otherwise the next update would
  // call an object that no longer exists.
  row.reset();
  manager.updateAnimeProgress(1);
  EXPECT_EQ(rows.size(), 2u);
  EXPECT_EQ(values.size(), 1u);
}

TEST_F(AnimeProgressTest, MayStartAnewFromItsLastCall) {
  AnimeListener loop([&](double value, std::int64_t) {
    values.push_back(value);
    // The second value is the last call of the first run, 1 repeated. The run started from there
    // must outlive the end of the old one, and it goes on from 1, giving 2, 3 and the repeated 3.
    if (values.size() == 2) manager.startAnimeProgress(0, 3, loop, 1);
  });
  manager.startAnimeProgress(0, 1, loop, 1);
  for (int i = 0; i < 7; ++i) manager.updateAnimeProgress(1);
  EXPECT_EQ(values, (std::vector<double>{1, 1, 2, 3, 3}));
}

}  // namespace zq
