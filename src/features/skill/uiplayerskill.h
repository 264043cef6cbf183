#pragma once

#include "ui/uibase.h"

class uiplayerskill final : public uibase, public Singleton<uiplayerskill> {
 public:
  enum UIType { None, Levelup, Advance, Set };

  uiplayerskill() : uibase("uiplayerskill") {}
  void show(int page = None);
};
