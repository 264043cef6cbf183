#pragma once

#include "ui/uibase.h"

class uiectypeequip final : public uibase, public Singleton<uiectypeequip> {
 public:
  uiectypeequip() : uibase("uiectypeequip") {}
  void refresh();
};
