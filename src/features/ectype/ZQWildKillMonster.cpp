#include "ectype/ZQWildKillMonster.h"

#include "common/NotBuilt.h"

void ZQWildKillMonster::reset() { NOT_BUILT; }
void ZQWildKillMonster::onMultipleExpNtfG2C(const MultipleExpNtfG2C&) { NOT_BUILT; }
void ZQWildKillMonster::onAddMultipleExpAckG2C(const AddMultipleExpAckG2C&) { NOT_BUILT; }
void ZQWildKillMonster::onFrozenMultipleExpAckG2C(const FrozenMultipleExpAckG2C&) { NOT_BUILT; }
