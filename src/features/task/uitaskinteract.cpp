#include "task/uitaskinteract.h"

#include "common/NotBuilt.h"

bool uitaskinteract::isShowRegionItem() { NOT_BUILT; }
void uitaskinteract::showRegionItem(const UInt64& guid) { NOT_BUILT; }
void uitaskinteract::checkItemInRegion() { NOT_BUILT; }
void uitaskinteract::show(int interaction) { NOT_BUILT; }
