// What one item id stands for, for the whole run.
#pragma once

#include "item/ZQCsvItem.h"

class ZQItem {
 public:
  virtual ~ZQItem() = default;

  int iItemType = 0;  // EItemType
  const ZQCsvItem* itemCsv = nullptr;
};
