#pragma once

#include "ui/uibase.h"

class uiluckdraw final : public uibase, public Singleton<uiluckdraw> {
 public:
  uiluckdraw() : uibase("uiluckdraw") {}
  void refreshLeft();
};
