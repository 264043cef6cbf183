#pragma once

#include "ui/uibase.h"

class uiactivityqueue final : public uibase, public Singleton<uiactivityqueue> {
 public:
  uiactivityqueue() : uibase("uiactivityqueue") {}
  void autoShow();
};
