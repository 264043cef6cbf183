#pragma once

#include "ui/uibase.h"

class uisavepet final : public uibase, public Singleton<uisavepet> {
 public:
  uisavepet() : uibase("uisavepet") {}
};
