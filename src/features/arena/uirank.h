#pragma once

#include "ui/uibase.h"

class uirank final : public uibase, public Singleton<uirank> {
 public:
  uirank() : uibase("uirank") {}
  void show(int mainLabel, int subLabel);
};
