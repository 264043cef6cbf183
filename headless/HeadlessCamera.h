// The camera as the values that were set.
#pragma once

#include <map>
#include <string>

#include "common/Singleton.h"

namespace zq {

class HeadlessCamera final : public Singleton<HeadlessCamera> {
 public:
  std::map<std::string, double> values;
  std::string lastMove;   // "tween 12 0.5"
  std::string animation;  // the one that plays
  double animationTime = 2;
  int plays = 0;
};

}  // namespace zq
