// What the texts and names of a status row mean, worked out once for the row.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "ai/BuffFormula.h"

namespace zq {

struct ZQCsvStatus;

// HP or MP becomes (value + add) x (1 + percent / 100).
struct StateChange {
  bool hp;
  double add, percent;
};

// A value that is set counts only above 0, and then alone.
struct AttrChange {
  int attribute = 0;  // ECharAttr
  double absolute = 0, percent = 0, set = 0;
};

struct StatusRules {
  explicit StatusRules(const ZQCsvStatus& row);
  // In masks of status effects and of cut events, number n has bit n - 1.
  static std::uint64_t bit(int number) {
    return number >= 1 && number <= 64 ? std::uint64_t{1} << (number - 1) : 0;
  }

  std::vector<AttrChange> attrs;  // for one stack
  std::vector<StateChange> startStateChange, eachStateChange, endStateChange;
  const BuffFormula::Formula *beginFormula, *everyTimeFormula, *endFormula;
  std::map<int, int> stackEffects;  // by stack count
  std::uint64_t effects = 0;
  std::uint64_t cutEvents = 0;  // that end it or make it cast
};

}  // namespace zq
