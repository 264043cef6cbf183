// The connection breaks after any line of a playthrough, and comes back two seconds later: the player has and
// sees what he had, and nothing old is told him as new. New features take part by themselves.
#include "WholeGameTest.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "ectype/ZQEctypeManager.h"
#include "login/ZQLogin.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"
#include "world/ZQSceneManager.h"
#include "world/uiloading.h"

namespace zq {
namespace {

class LostConnectionTest : public WholeGameTest, public testing::WithParamInterface<std::string> {
 protected:
  using Names = std::set<std::string>;

  static bool isThere() {
    return server().isConnected() && ZQLogin::Instance().isEnterWorld() &&
           ZQSceneManager::Instance().bLoadFinished && !uiloading::Instance().IsShow();
  }
  // And nothing happens meanwhile: no dungeon goes on, and no server raises the dead.
  static bool isQuiet() {
    return isThere() && UIManager::Instance().getUIState() == UIConstants::UISTATE_MAIN &&
           sees("uimapinfo", "text_map") && !ZQEctypeManager::Instance().isSingle() && !player().isDead();
  }
  // The main screen, and what the player can't open again.
  static Names lasting() {
    Names names = visible();
    std::erase_if(names, [](const std::string& name) {
      return name == "uiphaseaward" || (ui().dialog(name)->GetCanvasType() != UIConstants::CANVAS_HUD &&
                                        !uibase::find(name)->IsNeeded());
    });
    return names;
  }
  void hiccup(const std::string& line) {
    if (!isQuiet()) return;
    // What comes and goes by itself doesn't count.
    const Names first = lasting();
    client->wait(6);
    const Names before = visible(), had = lasting();
    const auto chat = ZQChat::Instance().getChatHistory();
    client->run("hiccup");
    client->wait(2);
    EXPECT_TRUE(client->waitUntil(20, isThere)) << ui().screenText();
    client->wait(2);
    // A walk has led to its goal.
    if (!isQuiet()) return;
    Names after = visible();
    after.erase("uiphaseaward");  // it looks at the clock now and then
    for (const std::string& name : had)
      if (first.contains(name)) EXPECT_TRUE(after.contains(name)) << name << " after: " << line;
    for (const std::string& name : after) EXPECT_TRUE(before.contains(name)) << name << " after: " << line;
    // Others may have talked on.
    EXPECT_EQ(std::ranges::mismatch(chat, ZQChat::Instance().getChatHistory()).in1, chat.end()) << line;
  }
};

TEST_P(LostConnectionTest, TakesNothingAndTellsNothingAnew) {
  breakInto(GetParam(), 36, [this](const std::string& line) { hiccup(line); });
}

// Their requests would be lost, and they are what leads out.
TEST_F(WholeGameTest, ButtonsThatLeadOutWaitForTheConnection) {
  logIn();
  const std::pair<const char*, const char*> ways[] = {{"uisavepet", "button_received"},
                                                      {"uiwhitemapbossdead", "button_leave"},
                                                      {"uileaguefightend", "button_ok"}};
  uibase::find("uisavepet")->SetShow(true);
  client->wait(21);  // it heals
  for (const auto& [dialog, button] : ways) uibase::find(dialog)->SetShow(true);
  const auto touchAll = [&](const char* when) {
    for (const auto& [dialog, button] : ways) {
      play(formatText("tap %s %s", dialog, button));
      EXPECT_TRUE(isShown(dialog)) << dialog << ' ' << when;
    }
  };
  play("hiccup\nawait uiconnect");
  touchAll("without a connection");
  server().latency = 0.5;
  ASSERT_TRUE(client->waitUntil(5, [] { return server().isConnected(); }));
  client->frame();
  touchAll("before the role is back");
}

// The servers had still kept the role, so that the login leads right to it.
TEST_F(WholeGameTest, AConnectionLostOnTheWayFromTheLoginScreenComesBack) {
  logIn();
  play("hiccup");
  ZQLogin::Instance().quitToLogin();
  play("wait 2\ntap uilogin button_loginwindows");
  ASSERT_TRUE(client->waitUntil(5, [] { return ZQLogin::Instance().isEnterWorld(); }));
  ASSERT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_LOGIN);
  play("hiccup\nwait 8");
  EXPECT_TRUE(server().isConnected());
  EXPECT_TRUE(isShown("uimapinfo"));
}

INSTANTIATE_TEST_SUITE_P(, LostConnectionTest, testing::ValuesIn(storiesOfOneRole()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace zq
