#pragma once

#include "common/Singleton.h"

class ZQUITipManager final : public Singleton<ZQUITipManager> {
 public:
  void init();
};
