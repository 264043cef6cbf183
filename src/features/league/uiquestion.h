#pragma once

#include "ui/uibase.h"

class uiquestion final : public uibase, public Singleton<uiquestion> {
 public:
  uiquestion() : uibase("uiquestion") {}
  void show();
};
