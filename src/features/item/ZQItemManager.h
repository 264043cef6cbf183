#pragma once

#include <memory>
#include <unordered_map>

#include "common/Singleton.h"

class ZQItem;

class ZQItemManager final : public Singleton<ZQItemManager> {
 public:
  ZQItemManager();
  ~ZQItemManager();
  void loadData();
  // Null for an id without a row.
  const ZQItem* getItem(int itemId) const;

 private:
  std::unordered_map<int, std::unique_ptr<ZQItem>> _items;
};
