#pragma once

#include "ui/uibase.h"

class uipetrebirth final : public uibase, public Singleton<uipetrebirth> {
 public:
  uipetrebirth() : uibase("uipetrebirth") {}
  void refreshLockGold();
  void refreshRebirthData();
  void refreshRebirthEffect();
};
