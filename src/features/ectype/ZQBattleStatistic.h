// What each fighter of a client-run dungeon dealt, healed and took, from its start until that of the next.
#pragma once

#include <cstdint>
#include <map>
#include <unordered_map>

#include "common/Singleton.h"

class ZQBattleStatistic final : public Singleton<ZQBattleStatistic> {
 public:
  using Counters = std::map<int, double>;  // by EBattleStatType

  void reset();
  void addStat(std::int64_t actor, int kind, double amount);
  double getStatValue(std::int64_t actor, int kind) const;
  // Null for an actor without any.
  const Counters* getStatData(std::int64_t actor) const;

 private:
  std::unordered_map<std::int64_t, Counters> _dicStatistic;
};
