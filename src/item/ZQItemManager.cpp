#include "item/ZQItemManager.h"

#include "common/NotBuilt.h"

void ZQItemManager::loadData() { NOT_BUILT; }
