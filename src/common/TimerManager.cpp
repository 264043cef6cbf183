/*
 * Keeps timers in two lists and calls those whose time has come from update. New timers wait in
 * the pending list, so a callback can add some without moving the list being walked.
 */
#include "common/TimerManager.h"

#include "common/Log.h"

namespace zq {

template class Singleton<TimerManager>;

std::optional<int> TimerManager::addTimer(std::function<void()> call, std::optional<double> seconds,
                                          bool repeat) {
  if (!call || !seconds) {
    printError("addTimer error arg nil ");
    return std::nullopt;
  }
  _tbAddTimers.push_back({++_nTimerid, *seconds, 0, repeat, true, std::move(call)});
  return _nTimerid;
}

void TimerManager::stopTimer(std::optional<int> id) {
  if (!id) return;
  // Only marked, as update may be walking this list right now; pending timers are never walked and
  // can go at once.
  if (Timer* timer = find(_tbTimers, *id)) {
    timer->working = false;
  } else if (Timer* added = find(_tbAddTimers, *id)) {
    _tbAddTimers.erase(_tbAddTimers.begin() + (added - _tbAddTimers.data()));
  }
}

void TimerManager::update(double delta) {
  bool ended = false;
  for (Timer& timer : _tbTimers) {
    if (timer.working) {
      timer.passed += delta;
      if (timer.passed > timer.interval) {
        if (timer.repeat) {
          // One call a pass, with the surplus kept: at interval 1, a passed time of 3.3 calls once
          // and leaves 2.3 for the next passes.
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
  if (ended) std::erase_if(_tbTimers, [](const Timer& timer) { return !timer.working; });
  // New ids are higher than all active ones, so appending keeps the order that find's binary
  // search needs.
  std::move(_tbAddTimers.begin(), _tbAddTimers.end(), std::back_inserter(_tbTimers));
  _tbAddTimers.clear();
}

TimerManager::Timer* TimerManager::find(std::vector<Timer>& timers, int id) {
  const auto at = std::lower_bound(timers.begin(), timers.end(), id,
                                   [](const Timer& timer, int wanted) { return timer.id < wanted; });
  return at != timers.end() && at->id == id ? &*at : nullptr;
}

}  // namespace zq
