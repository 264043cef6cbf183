#pragma once

#include "common/Singleton.h"

class ZQEquipData final : public Singleton<ZQEquipData> {
 public:
  void loadData();
};
