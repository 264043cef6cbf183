#pragma once

#include "ui/uibase.h"

class uipresenteffect final : public uibase, public Singleton<uipresenteffect> {
 public:
  uipresenteffect() : uibase("uipresenteffect") {}
  void show(int kind);
};
