#pragma once

#include "ui/uibase.h"

class uiectypeblack final : public uibase, public Singleton<uiectypeblack> {
 public:
  uiectypeblack() : uibase("uiectypeblack") {}
};
