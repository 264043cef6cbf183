// Whatever breaks into a playthrough, at any of its lines, takes nothing from the player for good; no late
// answer opens what he has closed; and once the role has left, nothing of it goes on. New features take part
// by themselves.
#include <random>

#include "WholeGameTest.h"
#include "login/ZQLogin.h"
#include "support/Stories.h"
#include "task/uinpctalk.h"
#include "ui/UIManager.h"
#include "ui/ZQCsvUichanging.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"
#include "world/uimapinfo.h"

namespace zq {
namespace {

class InterruptionsTest : public WholeGameTest, public testing::WithParamInterface<std::string> {
 protected:
  // What lies over the screen by the rule, and nothing else, hides what lies under it.
  static void expectCovered(const std::set<int>& overlays, const std::string& line) {
    const auto covers = [](HeadlessDialog* dialog) { return uibase::find(dialog->name)->IsCover(); };
    const bool taken = std::ranges::any_of(ui().shown(), covers);
    for (HeadlessDialog* dialog : ui().shown()) {
      const bool hud = dialog->GetCanvasType() == UIConstants::CANVAS_HUD;
      if (!hud && !uibase::find(dialog->name)->IsNeeded()) continue;
      std::set<int> over = overlays;
      if (dialog->name == "uijoystick") over.erase(UIConstants::UISTATE_PHOTO);
      if (!hud) over.erase(UIConstants::UISTATE_VIDEO);
      EXPECT_EQ(dialog->IsFakeHidden(), !over.empty() || (hud && taken))
          << dialog->name << " after: " << line;
    }
  }

  // Covers come and go in any order.
  void interrupt(const std::string& line) {
    using C = UIConstants;
    UIManager& manager = UIManager::Instance();
    // A dance borrows the cut scenes' overlay, and none plays meanwhile. A dungeon may have closed the HUD.
    // And who is speaking can't let go of a covered button, so that ends.
    if (manager.getUIState() != C::UISTATE_MAIN || !ZQSceneManager::Instance().bLoadFinished ||
        isShown("uicutscene2") || isShown("uivoice") || uimapinfo::Instance().IsFakeHidden())
      return;
    std::set<std::string> lost = visible();
    std::set<int> overlays;
    const auto toggle = [&](int cover) {
      if (cover == C::UISTATE_MAIN)
        uinpctalk::Instance().SetShow(!uinpctalk::Instance().IsShow());
      else if (overlays.erase(cover) > 0)
        manager.leaveTemporaryState(cover);
      else
        manager.enterTemporaryState(*overlays.insert(cover).first);
      expectCovered(overlays, line);
    };
    constexpr int kCovers[] = {C::UISTATE_MAIN, C::UISTATE_WATCH, C::UISTATE_VIDEO, C::UISTATE_PHOTO};
    for (int step = 0; step < 10; ++step) toggle(kCovers[_random() % std::size(kCovers)]);
    while (!overlays.empty()) toggle(*overlays.begin());
    if (uinpctalk::Instance().IsShow()) toggle(C::UISTATE_MAIN);
    for (const std::string& name : visible()) lost.erase(name);
    for (const int state : {C::UISTATE_WATCH, C::UISTATE_VIDEO, C::UISTATE_PHOTO})
      for (const std::string& name :
           ZQCsvUichangingManager::Instance().getDataByUIState(state)->listStrUIClose)
        lost.erase(name);
    EXPECT_EQ(lost, std::set<std::string>()) << " after: " << line;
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

  std::minstd_rand _random;
};

TEST_P(InterruptionsTest, TakeNothingAwayAndTheRoleLeavesNothingBehind) {
  constexpr int kOneIn = 20;
  SampleGame::Instance().addLines(*client);
  std::size_t position = 0;
  for (const std::string& line : actionsOf(GetParam())) {
    if (isSampled(GetParam(), position++, kOneIn) && line.starts_with("tap"))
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
