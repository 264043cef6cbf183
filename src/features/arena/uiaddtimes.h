#pragma once

#include "ui/uibase.h"

class uiaddtimes final : public uibase, public Singleton<uiaddtimes> {
 public:
  uiaddtimes() : uibase("uiaddtimes") {}
  void refresh();
};
