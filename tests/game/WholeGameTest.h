// The sample game, and a player who looks into everything that the main screen leads to.
#pragma once

#include <functional>
#include <map>
#include <set>

#include "support/SampleGameTest.h"

namespace zq {

class WholeGameTest : public SampleGameTest {
 protected:
  using Screens = std::map<std::string, std::string>;  // by the touches that led there

  static HeadlessUI& ui() { return HeadlessUI::Instance(); }
  // Each button of the main screen, and each page of the window that it opens. With a `moment`, the servers'
  // clock is put back to it before every touch.
  Screens lookEverywhere(const std::string& moment = {});
  // The names of what a player sees now.
  static std::set<std::string> visible();
  // Plays a story as far as the last of the sampled lines, one in `oneIn`, and breaks in after each of them.
  void breakInto(const std::string& story, unsigned oneIn,
                 const std::function<void(const std::string& line)>& breakIn);
  // No role is in the world. What its servers had still on their way arrives, and what waited for its time
  // has it: nothing opens, loads or is sent.
  void expectPeace();

 private:
  void closeWindows();
};

// The others have no servers, choose another role, or have a second one of their own.
std::vector<std::string> storiesOfOneRole();

}  // namespace zq
