/*
 * Both methods hand over to NOT_BUILT; getItem leaves its id unread.
 */
#include "item/ZQItemManager.h"

#include "common/NotBuilt.h"

void ZQItemManager::loadData() { NOT_BUILT; }
const ZQItem* ZQItemManager::getItem(int) { NOT_BUILT; }
