/*
 * Gets a player from whatever is on the screen back to walking. Each round of walkAgain waits,
 * lists what can be touched and, if no window is in the way, tries to walk. Otherwise it taps the
 * control with the lowest score, made of promise and of how often that control was tapped before.
 * Walking itself is the proof of success, so no state of the game has to be recognised.
 */
#include "support/PatientPlayer.h"

#include <algorithm>
#include <array>
#include <map>

#include "actor/ZQActorMain.h"
#include "common/Format.h"
#include "headless/HeadlessUI.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// Rounds before walkAgain gives up.
constexpr int kPatience = 150;

using Act = std::function<void(const std::string&)>;
using Touchable = HeadlessUI::Touchable;

// The lower, the more it looks like a way out.
int promise(const Touchable& one) {
  // The order is the score: a path with "close" gives 0, one with "ok" 9 and one with none of the
  // words 10. With several words the earliest in this list counts.
  constexpr std::array kWords{"close",  "skip", "cancel", "login", "create",
                              "revive", "exit", "quit",   "leave", "ok"};
  const auto word =
      std::ranges::find_if(kWords, [&](const char* w) { return one.path.find(w) != one.path.npos; });
  return static_cast<int>(word - kWords.begin());
}

bool isInWindow(const Touchable& one) {
  const int canvas = HeadlessUI::Instance().dialog(one.dialog)->GetCanvasType();
  return canvas != UIConstants::CANVAS_HUD && canvas != UIConstants::CANVAS_WorldSpace &&
         one.dialog != "uidebug" && one.dialog != "uiactorhead";
}

// Tries four directions, since a wall may block some of them. A move counts only beyond 0.3,
// measured from just before that push of the joystick.
bool walks(const Act& act) {
  if (UIManager::Instance().getUIState() != UIConstants::UISTATE_MAIN) return false;
  if (HeadlessUI::Instance().screenText("uimapinfo").empty()) return false;
  for (const char* direction : {"1 0", "0 1", "-1 0", "0 -1"}) {
    const ZQVector2 before = ZQActorMain::Instance().getPos();
    act(formatText("joystick %s 0.3", direction));
    const ZQVector2 after = ZQActorMain::Instance().getPos();
    if (std::hypot(after.fX - before.fX, after.fY - before.fY) > 0.3) return true;
  }
  return false;
}

}  // namespace

bool walkAgain(const Act& act) {
  std::map<std::string, int> tries;
  for (int step = 0; step < kPatience; ++step) {
    act("wait 1");
    std::vector<Touchable> all = HeadlessUI::Instance().touchables();
    std::erase_if(all, [](const Touchable& one) { return one.dialog == "uidebug"; });
    std::vector<Touchable> inWindows;
    std::ranges::copy_if(all, std::back_inserter(inWindows), isInWindow);
    if (inWindows.empty() && walks(act)) return true;

    // With no window open and no way to walk, the controls of the HUD are tried too.
    const std::vector<Touchable>& choice = inWindows.empty() ? all : inWindows;
    if (choice.empty()) continue;
    // What hasn't helped is tried less readily.
    const Touchable next = std::ranges::min(choice, {}, [&](const Touchable& one) {
      // Each earlier tap costs 3, so a "close" that did nothing scores 12 after four taps and
      // loses to an untried control without a known word, at 10. Without this one dead button
      // would take all the rounds.
      return promise(one) + 3 * tries[one.dialog + " " + one.path];
    });
    ++tries[next.dialog + " " + next.path];
    act("tap " + next.dialog + " " + next.path);
    // Some windows close at a touch beside them.
    if (step % 5 == 4) act("world 0 0");
  }
  return false;
}

}  // namespace zq
