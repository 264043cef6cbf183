/*
 * Defines the drop message handler with NOT_BUILT as its whole body.
 */
#include "world/ZQDropManager.h"

#include "common/NotBuilt.h"

void ZQDropManager::onDropItemsNtfG2C(const DropItemsNtfG2C&) { NOT_BUILT; }
