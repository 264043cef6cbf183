#pragma once

#include <algorithm>

#include "core/ZQGameClient.h"

namespace zq {

// Of a span that a server told at `since`, by the client's clock. Never below 0.
inline double secondsLeft(double seconds, double since) {
  return std::max(seconds - (playTime() - since), 0.0);
}

}  // namespace zq
