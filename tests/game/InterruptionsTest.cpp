// Whatever breaks into a playthrough, at any of its lines, takes nothing from the player for good; and once
// the role has left, nothing of it goes on. New features take part by themselves.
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
};

TEST_P(InterruptionsTest, TakeNothingAwayAndTheRoleLeavesNothingBehind) {
  SampleGame::Instance().addLines(*client);
  for (const std::string& line : actionsOf(GetParam())) {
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
