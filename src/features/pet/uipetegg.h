#pragma once

#include "ui/uibase.h"

class uipetegg final : public uibase, public Singleton<uipetegg> {
 public:
  uipetegg() : uibase("uipetegg") {}
};
