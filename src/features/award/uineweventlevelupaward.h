#pragma once

#include "ui/uibase.h"

class uineweventlevelupaward final : public uibase, public Singleton<uineweventlevelupaward> {
 public:
  uineweventlevelupaward() : uibase("uineweventlevelupaward") {}
  void refresh();
};
