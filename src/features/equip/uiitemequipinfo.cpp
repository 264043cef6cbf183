#include "equip/uiitemequipinfo.h"

#include "common/NotBuilt.h"

void uiitemequipinfo::showInfo(const ZQItem& item, const ItemData& record, const EquipPartInfo& part,
                               int showType, const UIObject& anchor, bool quickUse) {
  NOT_BUILT;
}
