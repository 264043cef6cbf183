// Effects and sounds as handles that are counted, so that a leak shows.
#pragma once

#include <array>
#include <map>
#include <memory_resource>
#include <string>

#include "common/Singleton.h"
#include "common/ZQVector2.h"

namespace zq {

class HeadlessEffects final : public Singleton<HeadlessEffects> {
 public:
  // One that ends by itself after `seconds`, or is stopped; 0 for one that is only stopped.
  int play(const std::string& name, double seconds = 0);
  void stop(int handle) { _playing.erase(handle), moved.erase(handle); }
  std::string name(int handle) const;
  int count() const { return static_cast<int>(_playing.size()); }
  int count(const std::string& name) const;

  ZQVector2 lastOnGround;              // where the last effect on the ground began
  std::array<double, 4> lastValues{};  // those of the last effect that was played with some
  std::map<int, ZQVector2> moved;      // where playing effects were moved to, by handle
  std::map<int, int> types;            // EEffectType by effect; the others stand

 private:
  std::pmr::unsynchronized_pool_resource _memory;  // so that benchmarks count the logic's allocations only
  std::pmr::map<int, std::string> _playing{&_memory};
  int _last = 0;
};
extern template class Singleton<HeadlessEffects>;

}  // namespace zq
