/*
 * Compares playTime with the end of a short wait that expect starts.
 */
#include "core/LateTouch.h"

#include "core/ZQGameClient.h"

namespace zq {

void LateTouch::expect() { _until = playTime() + kSeconds; }
bool LateTouch::isExpected() const { return playTime() < _until; }

}  // namespace zq
