// Whatever breaks into a playthrough, at any of its lines, takes nothing from the player for good; no late
// answer opens what he has closed; and once the role has left, nothing of it goes on. New features take part
// by themselves.
#include "WholeGameTest.h"
#include "login/ZQLogin.h"
#include "support/Stories.h"
#include "ui/UIManager.h"
#include "ui/ZQCsvUichanging.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

class InterruptionsTest : public WholeGameTest, public testing::WithParamInterface<std::string> {
 protected:
  static void interrupt(const std::string& line) {
    using C = UIConstants;
    UIManager& manager = UIManager::Instance();
    for (const int state : {C::UISTATE_WATCH, C::UISTATE_VIDEO, C::UISTATE_PHOTO}) {
      // A dance borrows the cut scenes' overlay, and none plays meanwhile.
      if (manager.getUIState() != C::UISTATE_MAIN || !ZQSceneManager::Instance().bLoadFinished ||
          isShown("uicutscene2"))
        return;
      std::set<std::string> lost = visible();
      manager.enterTemporaryState(state);
      manager.leaveTemporaryState(state);
      for (const std::string& name : visible()) lost.erase(name);
      for (const std::string& name :
           ZQCsvUichangingManager::Instance().getDataByUIState(state)->listStrUIClose)
        lost.erase(name);
      EXPECT_EQ(lost, std::set<std::string>()) << state << " after: " << line;
    }
  }

  // In a process of its own: the story goes on as if the player had stayed.
  [[noreturn]] void leaveBeforeTheAnswer(const std::string& line) {
    constexpr double kFadeTime = 0.4, kLatency = 1;
    std::set<std::string> closed;
    server().latency = kLatency;
    client->run(line);
    // An answer may lead to further requests.
    for (int answers = 0; answers < 3; ++answers) {
      for (const std::string& name : visible())
        if (sees(name, "button_close") && client->run("tap " + name + " button_close")) closed.insert(name);
      client->wait(kFadeTime);
      // Some ask before they close.
      for (const std::string& name : visible()) closed.erase(name);
      client->wait(kLatency - kFadeTime + 0.1);
      for (const std::string& name : visible())
        // This one offers what is new.
        if (closed.contains(name) && name != "uiquickuse") {
          std::cerr << name << " is back\n";
          std::_Exit(1);
        }
    }
    std::_Exit(0);
  }
};

TEST_P(InterruptionsTest, TakeNothingAwayAndTheRoleLeavesNothingBehind) {
  constexpr int kOneIn = 15;
  SampleGame::Instance().addLines(*client);
  std::size_t position = 0;
  for (const std::string& line : actionsOf(GetParam())) {
    if (isSampled(GetParam(), ++position, kOneIn) && line.starts_with("tap"))
      EXPECT_EXIT(leaveBeforeTheAnswer(line), testing::ExitedWithCode(0), "") << line;
    play(line);
    interrupt(line);
  }
  ZQLogin::Instance().quitToLogin();
  expectPeace();
}

INSTANTIATE_TEST_SUITE_P(, InterruptionsTest, testing::ValuesIn(storiesOfOneRole()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace zq
