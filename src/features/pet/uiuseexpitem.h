#pragma once

#include "ui/uibase.h"

class uiuseexpitem final : public uibase, public Singleton<uiuseexpitem> {
 public:
  uiuseexpitem() : uibase("uiuseexpitem") {}
  void refreshEffect();
};
