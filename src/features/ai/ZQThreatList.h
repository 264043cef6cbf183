#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

namespace zq {

// The monsters that hold aggro on an actor: a mirror of their aggro tables, which keep it.
class ZQThreatList {
 public:
  void reset() { _threatList.clear(); }
  void add(std::int64_t monster) {
    if (std::find(_threatList.begin(), _threatList.end(), monster) == _threatList.end())
      _threatList.push_back(monster);
  }
  void remove(std::int64_t monster) { std::erase(_threatList, monster); }
  const std::vector<std::int64_t>& getData() const { return _threatList; }

 private:
  std::vector<std::int64_t> _threatList;
};

}  // namespace zq
