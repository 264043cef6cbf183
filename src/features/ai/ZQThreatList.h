#pragma once

#include <cstdint>
#include <vector>

// The monsters that hold aggro on an actor.
class ZQThreatList {
 public:
  void reset() { _monsters.clear(); }
  void add(std::int64_t monster) {
    for (std::int64_t known : _monsters)
      if (known == monster) return;
    _monsters.push_back(monster);
  }
  const std::vector<std::int64_t>& getData() const { return _monsters; }

 private:
  std::vector<std::int64_t> _monsters;
};
