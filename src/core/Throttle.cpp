/*
 * Measures the time since the last pass on playTime's clock. A refused call doesn't stamp, so
 * repeated tries don't prolong the wait.
 */
#include "core/Throttle.h"

#include "core/ZQGameClient.h"

namespace zq {

bool Throttle::atLeast(double seconds) {
  if (_last && playTime() - *_last < seconds) return false;
  stamp();
  return true;
}

bool Throttle::moreThan(double seconds) {
  if (_last && playTime() - *_last <= seconds) return false;
  stamp();
  return true;
}

void Throttle::stamp() { _last = playTime(); }

}  // namespace zq
