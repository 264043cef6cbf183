#pragma once

#include "ui/uibase.h"

class uiblinddate final : public uibase, public Singleton<uiblinddate> {
 public:
  uiblinddate() : uibase("uiblinddate") {}
  void show();
};
