#include "equip/ZQEquipData.h"

#include "common/NotBuilt.h"

void ZQEquipData::loadData() { NOT_BUILT; }
