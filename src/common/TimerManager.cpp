#include "common/TimerManager.h"

#include "common/Log.h"

std::optional<int> TimerManager::addTimer(std::function<void()> call, std::optional<double> seconds,
                                          bool repeat) {
  if (!call || !seconds) {
    printError("addTimer error arg nil ");
    return std::nullopt;
  }
  _pending.push_back({++_lastId, *seconds, 0, repeat, true, std::move(call)});
  return _lastId;
}

void TimerManager::stopTimer(std::optional<int> id) {
  if (!id) return;
  if (Timer* timer = find(_active, *id)) {
    timer->working = false;
  } else if (Timer* added = find(_pending, *id)) {
    _pending.erase(_pending.begin() + (added - _pending.data()));
  }
}

void TimerManager::update(double delta) {
  bool ended = false;
  for (Timer& timer : _active) {
    if (timer.working) {
      timer.passed += delta;
      if (timer.passed > timer.interval) {
        if (timer.repeat) {
          timer.passed -= timer.interval;
          timer.call();
        } else {
          timer.call();
          timer.working = false;
        }
      }
    }
    ended |= !timer.working;
  }
  if (ended) std::erase_if(_active, [](const Timer& timer) { return !timer.working; });
  std::move(_pending.begin(), _pending.end(), std::back_inserter(_active));
  _pending.clear();
}

TimerManager::Timer* TimerManager::find(std::vector<Timer>& timers, int id) {
  const auto at = std::lower_bound(timers.begin(), timers.end(), id,
                                   [](const Timer& timer, int wanted) { return timer.id < wanted; });
  return at != timers.end() && at->id == id ? &*at : nullptr;
}
