#pragma once

#include "ui/uibase.h"

class uichargeremind final : public uibase, public Singleton<uichargeremind> {
 public:
  uichargeremind() : uibase("uichargeremind") {}
  void show(int reminder);
};
