#include "equip/uiequiprandompro.h"

#include "common/NotBuilt.h"

void uiequiprandompro::showPart(std::optional<int> part) { NOT_BUILT; }
