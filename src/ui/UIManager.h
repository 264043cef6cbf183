#pragma once

#include <string>
#include <string_view>

#include "common/Singleton.h"
#include "host/Dialogs.h"

class uibase;

class UIManager final : public Singleton<UIManager> {
 public:
  bool init();
  // A start-up step: false until the common dialogs are loaded.
  bool preloadUI();
  void update(double delta);
  void gc();

  void setUIState(int state);
  int getUIState() const { return _uiState; }
  // Chooses the item at a position from 1, or the one whose toggle carries the number `key`.
  void setListSelect(const UIObject& list, int key, bool byUserData = false);
  bool isAllowedByUIMode(std::string_view dialog);
  void onDlgClose(uibase& dialog);

  // Set while dialogs are hidden for a change of state: nothing may show then.
  bool isHidingUI = false;
  void enterTemporaryState(int state);
  void leaveTemporaryState(int state);

 private:
  int _uiState = 0;
};
