#pragma once

#include "ui/uibase.h"

class uineweventluckycat final : public uibase, public Singleton<uineweventluckycat> {
 public:
  uineweventluckycat() : uibase("uineweventluckycat") {}
};
