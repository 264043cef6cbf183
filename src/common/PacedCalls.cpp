/*
 * Runs a list of calls through one timer that is set anew for each.
 */
#include "common/PacedCalls.h"

namespace zq {

void PacedCalls::start(std::vector<std::function<void()>> calls, std::function<bool()> allowed) {
  _calls = std::move(calls);
  _allowed = std::move(allowed);
  _called = 0;
  _timer.once(_firstSeconds, [this] { next(); });
}

void PacedCalls::next() {
  if (_called >= _calls.size() || !_allowed()) return;
  // A copy: the call may start others.
  const auto call = _calls[_called++];
  // Set before the call runs: a start made inside it then replaces this timer, not the other way
  // round.
  if (_called < _calls.size()) _timer.once(_seconds, [this] { next(); });
  call();
}

}  // namespace zq
