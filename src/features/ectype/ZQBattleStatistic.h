// Who fights on the player's side in a client-run dungeon, and what everybody dealt, healed and took, from
// its start until that of the next.
#pragma once

#include <cstdint>
#include <map>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"

namespace zq {

class ZQBattleStatistic final : public Singleton<ZQBattleStatistic> {
 public:
  using Counters = std::map<int, double>;  // by EBattleStatType

  // The companions leave with the player's death, but not the statistics.
  struct Fighter {
    std::int64_t actor;
    int type, csvID;  // the type is of EActorType
  };

  // With the companions who are there now.
  void reset();
  const std::vector<Fighter>& getFighters() const { return _listFighters; }
  void addStat(std::int64_t actor, int kind, double amount);
  double getStatValue(std::int64_t actor, int kind) const;
  // Null for an actor without any.
  const Counters* getStatData(std::int64_t actor) const;

 private:
  std::unordered_map<std::int64_t, Counters> _dicStatistic;
  std::vector<Fighter> _listFighters;
};

}  // namespace zq
