#pragma once

#include "common/Singleton.h"

class ZQItem;

class ZQItemManager final : public Singleton<ZQItemManager> {
 public:
  void loadData();
  // Null for an unknown id.
  const ZQItem* getItem(int id);
};
