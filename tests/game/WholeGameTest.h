// The sample game, and a player who looks into everything that the main screen leads to.
#pragma once

#include <map>

#include "support/SampleGameTest.h"

class WholeGameTest : public SampleGameTest {
 protected:
  using Screens = std::map<std::string, std::string>;  // by the touches that led there

  static HeadlessUI& ui() { return HeadlessUI::Instance(); }
  // Each button of the main screen, and each page of the window that it opens. With a `moment`, the servers'
  // clock is put back to it before every touch.
  Screens lookEverywhere(const std::string& moment = {});

 private:
  void closeWindows();
};
