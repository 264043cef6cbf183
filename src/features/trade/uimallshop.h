#pragma once

#include "ui/uibase.h"

class uimallshop final : public uibase, public Singleton<uimallshop> {
 public:
  uimallshop() : uibase("uimallshop") {}
};
