/*
 * Touches and types into the controls of each registered dialog, first at the login and then in
 * the world, and counts the touches that had an effect. The same round is run with dialogs
 * stripped of their controls, and a last check covers the idle timer that touches restart.
 */
#include "core/ZQConfig.h"
#include "login/ZQLogin.h"
#include "login/uikickoff.h"
#include "network/protocol.enums.h"
#include "sample/servers/SampleServer.h"
#include "support/ClientTest.h"
#include "ui/uibase.h"

namespace zq {

// Whatever a player does on any dialog, nothing may crash: the sanitizers watch. New dialogs take part by
// themselves.
class EveryDialogTest : public ClientTest {
 protected:
  EveryDialogTest() { startUp(); }

  void enterWorld() {
    SampleServer::Instance().serve();
    SampleServer::Instance().addRole("Heron", EProfessionIdx::EProfessionIdx_SwordMan, 0, 12);
    // A failed assertion leaves only this helper, and the calling test goes on.
    ASSERT_TRUE(ui.tap("uilogin", "button_loginwindows"));
    ASSERT_TRUE(client->waitUntil(20, [&] { return ui.tap("uichooserole", "button_create"); }));
    ASSERT_TRUE(client->waitUntil(20, [] { return ZQLogin::Instance().isEnterWorld(); }));
    client->wait(5);
  }
  // How many touches had an effect.
  int touchAll() {
    int touched = 0;
    for (const UIDialogEntry& entry : dialogEntries()) {
      uibase& dialog = entry.dialog();
      for (const char* control : entry.controls) {
        // Shown again for each control, because the touch before may have closed the dialog.
        dialog.SetShow(true);
        if (entry.show) entry.show();
        // Row -1 tries the control outside any list row, 0 the one in the first row.
        for (const int row : {-1, 0}) touched += ui.tap(entry.name, control, row);
        ui.type(entry.name, control, "<text>");
        client->frame();
      }
      client->wait(0.5);
      dialog.SetShow(false);
      dialog.Unload();
    }
    return touched;
  }
  HeadlessUI& ui = HeadlessUI::Instance();
};

TEST_F(EveryDialogTest, TakesEveryTouchAtLogin) { EXPECT_GT(touchAll(), 50); }

TEST_F(EveryDialogTest, TakesEveryTouchInTheWorld) {
  enterWorld();
  EXPECT_GT(touchAll(), 50);
}

TEST_F(EveryDialogTest, TouchesKeepThePlayerInTheWorld) {
  enterWorld();
  // The touches span 12 seconds, but no pause reaches 5. Only the last, 4 + 2 seconds, does.
  ZQConfig::Instance().fKickOffDuration = 5;
  for (int touch = 0; touch < 3; ++touch) {
    ASSERT_TRUE(ui.tap("uidebug", "button_fps"));
    client->wait(4);
    EXPECT_FALSE(uikickoff::Instance().IsShow());
  }
  client->wait(2);
  EXPECT_TRUE(uikickoff::Instance().IsShow());
}

TEST_F(EveryDialogTest, ShowsWithoutItsControls) {
  ui.bare = true;
  // Dialogs loaded earlier still have their controls, so they're unloaded to be built anew without
  // them.
  for (const UIDialogEntry& entry : dialogEntries()) entry.dialog().Unload();
  EXPECT_EQ(touchAll(), 0);
}

}  // namespace zq
