#pragma once

#include <string>
#include <string_view>

#include "common/Singleton.h"

class uibase;

class UIManager final : public Singleton<UIManager> {
 public:
  bool init();
  // A start-up step: false until the common dialogs are loaded.
  bool preloadUI();
  void update(double delta);
  void gc();

  void setUIState(int state);
  bool isAllowedByUIMode(std::string_view dialog);
  void onDlgClose(uibase& dialog);

  // Set while dialogs are hidden for a change of state: nothing may show then.
  bool isHidingUI = false;
  int getUIState();
  void enterTemporaryState(int state);
  void leaveTemporaryState(int state);
};
