#include "equip/uiequipmaster.h"

#include "common/NotBuilt.h"

void uiequipmaster::show(ShowType type, bool byPackage) { NOT_BUILT; }
