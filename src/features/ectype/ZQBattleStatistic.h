#pragma once

#include <cstdint>

#include "common/Singleton.h"

class ZQBattleStatistic final : public Singleton<ZQBattleStatistic> {
 public:
  void reset();
  void addStat(std::int64_t actor, int kind, double amount);
};
