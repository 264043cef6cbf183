// Delayed and periodic work. The frame advances every timer once; a timer joins at the end of the next pass
// and starts counting in the pass after it.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "common/Singleton.h"

namespace zq {

class TimerManager final : public Singleton<TimerManager> {
 public:
  // The id of the new timer, never used again; nothing for a missing callback or time.
  std::optional<int> addTimer(std::function<void()> call, std::optional<double> seconds, bool repeat = false);
  void stopTimer(std::optional<int> id);
  void update(double delta);
  std::size_t getTimerCount() const { return _tbTimers.size() + _tbAddTimers.size(); }

 private:
  struct Timer {
    int id;
    double interval;
    double passed;
    bool repeat;
    bool working;
    std::function<void()> call;
  };
  static Timer* find(std::vector<Timer>& timers, int id);

  int _nTimerid = 0;
  // Both stand in the order of their ids. The active ones are called where they stand: callbacks add to the
  // pending ones only, and a stopped timer is marked and leaves after the pass.
  std::vector<Timer> _tbTimers;
  std::vector<Timer> _tbAddTimers;
};
extern template class Singleton<TimerManager>;

}  // namespace zq
