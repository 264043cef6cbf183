#pragma once

#include "ui/uibase.h"

class uipvpkill final : public uibase, public Singleton<uipvpkill> {
 public:
  uipvpkill() : uibase("uipvpkill") {}
  void show(bool killed);
};
