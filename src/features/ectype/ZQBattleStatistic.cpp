#include "ectype/ZQBattleStatistic.h"

void ZQBattleStatistic::reset() { _dicStatistic.clear(); }

void ZQBattleStatistic::addStat(std::int64_t actor, int kind, double amount) {
  _dicStatistic[actor][kind] += amount;
}

double ZQBattleStatistic::getStatValue(std::int64_t actor, int kind) const {
  const Counters* counters = getStatData(actor);
  return counters && counters->contains(kind) ? counters->at(kind) : 0;
}

const ZQBattleStatistic::Counters* ZQBattleStatistic::getStatData(std::int64_t actor) const {
  const auto at = _dicStatistic.find(actor);
  return at == _dicStatistic.end() ? nullptr : &at->second;
}
