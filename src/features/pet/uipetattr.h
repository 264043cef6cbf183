#pragma once

#include "ui/uibase.h"

class uipetattr final : public uibase, public Singleton<uipetattr> {
 public:
  uipetattr() : uibase("uipetattr") {}
  void refreshName();
  void refreshExp();
};
