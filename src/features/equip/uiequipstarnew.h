#pragma once

#include "ui/uibase.h"

class uiequipstarnew final : public uibase, public Singleton<uiequipstarnew> {
 public:
  uiequipstarnew() : uibase("uiequipstarnew") {}
  void show();
  void refresh();
  void playUpStarEffectByIndex(int ball);
};
