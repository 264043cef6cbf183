// What one item id stands for, for the whole run.
#pragma once

#include "item/ZQCsvItem.h"

class ZQItem {
 public:
  explicit ZQItem(const ZQCsvItem& row);
  virtual ~ZQItem() = default;

  bool isEquip() const;
  bool isVirtual() const;
  bool isPartnerEquip() const;

  int iItemType;  // EItemType
  const ZQCsvItem* itemCsv;
};
