#include "arena/ZQPvpbattle.h"

#include "common/NotBuilt.h"

void ZQPvpbattle::reset() { NOT_BUILT; }
void ZQPvpbattle::onPvpBattleInfoNtfG2C(const PvpBattleInfoNtfG2C&) { NOT_BUILT; }
void ZQPvpbattle::onPvpEndNtfG2C(const PvpEndNtfG2C&) { NOT_BUILT; }
