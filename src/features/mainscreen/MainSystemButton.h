// What a button of the main screen is, wherever the table puts it: all that the hub knows of the features.
#pragma once

#include <functional>
#include <vector>

namespace zq {

struct MainSystemButton {
  int eType;  // of EMainSystemButton
  std::function<bool()> funcIsShow;
  std::function<void()> funcClick;
  // Lights its red point too, beside the badge systems of the button.
  std::function<bool()> funcIsTip = nullptr;
  // Frames the button for as long as it holds. Most buttons have none.
  std::function<bool()> funcIsNews = nullptr;
};

// One for each member of EMainSystemButton.
std::vector<MainSystemButton> mainSystemButtons();

}  // namespace zq
