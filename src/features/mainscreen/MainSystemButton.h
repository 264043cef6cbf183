// What a button of the main screen is, wherever the table puts it: all that the hub knows of the features.
#pragma once

#include <functional>
#include <vector>

namespace zq {

struct MainSystemButton {
  int eType;  // of EMainSystemButton
  std::function<bool()> funcIsShow;
  std::function<bool()> funcIsTip;
  std::function<void()> funcClick;
  // Frames the button for as long as it holds. Most buttons have none.
  std::function<bool()> funcIsNews = nullptr;
};

// One for each member of EMainSystemButton.
std::vector<MainSystemButton> mainSystemButtons();

}  // namespace zq
