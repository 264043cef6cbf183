// Keeps a request, a touch or a check from being repeated too soon, by the client's clock. The first one
// always passes.
#pragma once

#include <optional>

namespace zq {

class Throttle {
 public:
  // Until its answer clears this, a second tap doesn't pay again. But the answer may never come.
  static constexpr double kAnswerWait = 3;

  // True when at least, or more than, so many seconds have gone by since the last time that it was true.
  bool atLeast(double seconds);
  bool moreThan(double seconds);
  // As if one had just passed.
  void stamp();
  void clear() { _last.reset(); }

 private:
  std::optional<double> _last;
};

}  // namespace zq
