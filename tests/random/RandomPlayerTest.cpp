// A player who follows a playthrough for a while and then touches whatever is on the screen. Nothing may
// crash, no text may be missing, and a patient player who takes over must get back to walking. New features
// take part by themselves.
//
// SEEDS=200 build/check/test_random plays more than the few seeds of every check. What each player did is
// written down as they go, as a script for the client, and stays when the test fails.
#include <fstream>
#include <numeric>
#include <random>

#include "common/Text.h"
#include "item/ZQCsvItem.h"
#include "support/PatientPlayer.h"
#include "support/SampleGameTest.h"
#include "support/Stories.h"
#include "ui/ui.enums.h"

namespace zq {
namespace fs = std::filesystem;

namespace {

constexpr int kSeeds = 2, kTouches = 120;

using Player = std::tuple<std::string, int>;  // a playthrough and a seed

class RandomPlayerTest : public SampleGameTest, public testing::WithParamInterface<Player> {
 protected:
  int below(std::size_t count) { return static_cast<int>(_chance() % count); }
  void act(const std::string& line) {
    _script << line << std::endl;
    client->run(line);
  }

  void followStory(const std::string& name) {
    std::vector<std::string> lines = actionsOf(name);
    lines.resize(1 + below(lines.size()));
    for (const std::string& line : lines) act(line);
  }

  // Every feature unlocked, and a bag without room.
  void spoil() {
    act("level 100");
    for (const int currency : {1, 3, 4}) act(formatText("give %d 1000000", currency));
    const auto& items = ZQCsvItemManager::Instance().getDatas();
    for (int stack = 0; stack < 30; ++stack)
      act(formatText("give %d 5", items[below(items.size())]->iItemID));
    act(formatText("places %d", role().bag.size()));
  }

  // The debug tools may hide everything, and rightly so.
  static std::vector<HeadlessUI::Touchable> inReach() {
    auto all = HeadlessUI::Instance().touchables();
    std::erase_if(all, [](const auto& one) { return one.dialog == "uidebug"; });
    return all;
  }

  // Mostly within a window while there is one, and seldom to close it, or no window would ever be explored.
  std::optional<HeadlessUI::Touchable> choose() {
    auto all = inReach(), inWindows = all;
    std::erase_if(inWindows, [](const auto& one) {
      return HeadlessUI::Instance().dialog(one.dialog)->GetCanvasType() == UIConstants::CANVAS_HUD ||
             one.dialog == "uiactorhead" || one.path.find("button_close") != one.path.npos;
    });
    const auto& from = inWindows.empty() || below(6) == 0 ? all : inWindows;
    return from.empty() ? std::nullopt : std::optional(from[below(from.size())]);
  }

  std::string touchOf(const HeadlessUI::Touchable& one) {
    static constexpr const char* kWords[] = {"", "Ibis", "-1", "99999999999", "<color=#f00>%s %d", "鹭 鹭"};
    const HeadlessControl& control = *one.control;
    const std::string place = one.dialog + " " + one.path;
    if (control.listens(UIConstants::EVENT_EditEnd))
      return "type " + place + " " + kWords[below(std::size(kWords))];
    if (control.listens(UIConstants::EVENT_SliderValueChanged))
      return formatText("slide %s %s", place,
                        std::lerp(control.sliderMin, control.sliderMax, below(5) / 4.0));
    if (control.listens(UIConstants::EVENT_LoopSetData))
      return formatText("scroll %s %d", place, below(control.rowCount() + 1));
    if (control.listens(UIConstants::EVENT_Drag)) return formatText("drag %s %d 0", place, below(100) - 50);
    if (control.listens(UIConstants::EVENT_PointerDown) && below(3) == 0) return "press " + place;
    return "tap " + place;
  }

  std::string next() {
    const int roll = below(100);
    if (roll < 3) {
      const int x = below(40), z = below(14);
      return formatText("world %d %d", x, z);
    }
    if (roll < 5) return formatText("joystick %d 1 0.5", below(3) - 1);
    if (roll < 6) {
      const int kind = below(3);
      return kind == 0 ? "disconnect" : kind == 1 ? "hiccup" : formatText("map %d", 1 + below(2));
    }
    if (roll < 9) return "wait 2";
    const auto chosen = roll < 35 ? std::nullopt : choose();
    return chosen ? touchOf(*chosen) : "wait 0.1";
  }

  const std::string scriptPath =
      testing::TempDir() + formatText("random-%s-%d.txt", std::get<0>(GetParam()), std::get<1>(GetParam()));

 private:
  // Stories that have the same seed still go different ways.
  std::mt19937 _chance{std::accumulate(std::get<0>(GetParam()).begin(), std::get<0>(GetParam()).end(),
                                       static_cast<unsigned>(std::get<1>(GetParam())),
                                       [](unsigned sum, char c) { return sum * 31 + c; })};
  std::ofstream _script{scriptPath};
};

TEST_P(RandomPlayerTest, Plays) {
  SampleGame::Instance().addLines(*client);
  act("# client --fast --seed 1 --clock '2026-03-11 10:00' --script FILE");
  followStory(std::get<0>(GetParam()));
  if (std::get<1>(GetParam()) % 2 == 0) spoil();
  for (int touch = 0; touch < kTouches; ++touch) act(next());

  EXPECT_TRUE(walkAgain([this](const std::string& line) { act(line); }))
      << HeadlessUI::Instance().screenText();
  for (const std::string& line : log)
    if (line.starts_with("[ERR] no display text") || line.starts_with("[ERR] the placeholders"))
      ADD_FAILURE() << line;
  if (HasFailure())
    ADD_FAILURE() << "what the player did is in " << scriptPath;
  else
    fs::remove(scriptPath);
}

int seeds() { return toInteger(std::getenv("SEEDS") ? std::getenv("SEEDS") : "").value_or(kSeeds); }

INSTANTIATE_TEST_SUITE_P(, RandomPlayerTest,
                         testing::Combine(testing::ValuesIn(stories()), testing::Range(1, 1 + seeds())),
                         [](const auto& info) {
                           return formatText("%s_%d", std::get<0>(info.param), std::get<1>(info.param));
                         });

}  // namespace
}  // namespace zq
