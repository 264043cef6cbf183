// Calls one after another, each after a pause: many requests at once would choke a server and a frame.
#pragma once

#include <functional>
#include <vector>

#include "common/Timer.h"

namespace zq {

class PacedCalls {
 public:
  PacedCalls(double firstSeconds, double seconds) : _firstSeconds(firstSeconds), _seconds(seconds) {}
  PacedCalls(const PacedCalls&) = delete;
  PacedCalls& operator=(const PacedCalls&) = delete;

  // What is left of earlier calls is dropped, and so is the rest of these once `allowed` says no.
  void start(std::vector<std::function<void()>> calls, std::function<bool()> allowed);

 private:
  void next();

  const double _firstSeconds, _seconds;
  std::vector<std::function<void()>> _calls;
  std::function<bool()> _allowed;
  std::size_t _called = 0;
  Timer _timer;
};

}  // namespace zq
