#include "ectype/ZQBattleStatistic.h"

#include "common/NotBuilt.h"
void ZQBattleStatistic::addStat(std::int64_t actor, int kind, double amount) { NOT_BUILT; }
void ZQBattleStatistic::reset() { NOT_BUILT; }
