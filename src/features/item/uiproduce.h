#pragma once

#include "ui/uibase.h"

class uiproduce final : public uibase, public Singleton<uiproduce> {
 public:
  uiproduce() : uibase("uiproduce") {}
  void show();
};
