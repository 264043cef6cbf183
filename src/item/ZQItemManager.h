#pragma once

#include "common/Singleton.h"

class ZQItemManager final : public Singleton<ZQItemManager> {
 public:
  void loadData();
};
