#pragma once

#include "ui/uibase.h"

class uiactivityfindback final : public uibase, public Singleton<uiactivityfindback> {
 public:
  uiactivityfindback() : uibase("uiactivityfindback") {}
  void autoShow();
};
