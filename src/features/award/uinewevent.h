#pragma once

#include "ui/uibase.h"

class uinewevent final : public uibase, public Singleton<uinewevent> {
 public:
  uinewevent() : uibase("uinewevent") {}
};
