#include "item/uiiteminfo.h"

#include "common/NotBuilt.h"

void uiiteminfo::showInfo(const ZQItem& item, const ItemData& record, int showType) { NOT_BUILT; }
