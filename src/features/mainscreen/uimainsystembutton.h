#pragma once

#include <vector>

#include "ui/uibase.h"

class uimainsystembutton final : public uibase, public Singleton<uimainsystembutton> {
 public:
  uimainsystembutton() : uibase("uimainsystembutton") {}
  // Buttons are of EMainSystemButton.
  void addRefreshRedpoint(int button);
  void refreshRedpoint();
  void refreshMainRedPoint(const std::vector<int>& buttons);
  bool isMainRedpoint();
  bool isShowMainBottom();
  void showMainBottom();
  void closeMainBottom();
};
