#include "ectype/uitreasure.h"

#include "common/NotBuilt.h"

void uitreasure::show(int kind, std::optional<int> itemId) { NOT_BUILT; }
