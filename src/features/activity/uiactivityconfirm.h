#pragma once

#include "ui/uibase.h"

class uiactivityconfirm final : public uibase, public Singleton<uiactivityconfirm> {
 public:
  uiactivityconfirm() : uibase("uiactivityconfirm") {}
  void autoShow();
};
