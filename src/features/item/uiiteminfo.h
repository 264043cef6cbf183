#pragma once

#include "ui/uibase.h"

class ItemData;
class ZQItem;

class uiiteminfo final : public uibase, public Singleton<uiiteminfo> {
 public:
  // What the popup may do with the item.
  enum ShowType { ItemInBag, EquipOnPart, EquipTransfer, TempData, CSVData, ItemWithNoButton };

  uiiteminfo() : uibase("uiiteminfo") {}
  void showInfo(const ZQItem& item, const ItemData& record, int showType);
};
