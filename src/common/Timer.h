// A timer that its owner keeps: it runs once at most, so starting it anew replaces what ran, and it ends with
// its owner.
#pragma once

#include <utility>

#include "common/TimerManager.h"

namespace zq {

class Timer {
 public:
  Timer() = default;
  Timer(const Timer&) = delete;
  Timer& operator=(const Timer&) = delete;
  ~Timer() { stop(); }

  void once(double seconds, std::function<void()> call) { start(seconds, std::move(call), false); }
  void repeat(double seconds, std::function<void()> call) { start(seconds, std::move(call), true); }
  void stop() {
    if (_id) TimerManager::Instance().stopTimer(std::exchange(_id, std::nullopt));
  }

 private:
  void start(double seconds, std::function<void()> call, bool repeat) {
    stop();
    _id = TimerManager::Instance().addTimer(std::move(call), seconds, repeat);
  }
  std::optional<int> _id;
};

}  // namespace zq
