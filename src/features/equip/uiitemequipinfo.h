#pragma once

#include "ui/uibase.h"

class EquipPartInfo;
class ItemData;
class ZQItem;

class uiitemequipinfo final : public uibase, public Singleton<uiitemequipinfo> {
 public:
  uiitemequipinfo() : uibase("uiitemequipinfo") {}
  void showInfo(const ZQItem& item, const ItemData& record, const EquipPartInfo& part, int showType,
                const UIObject& anchor, bool quickUse = false);
};
