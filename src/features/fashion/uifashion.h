#pragma once

#include "ui/uibase.h"

class uifashion final : public uibase, public Singleton<uifashion> {
 public:
  uifashion() : uibase("uifashion") {}
  void show();
};
