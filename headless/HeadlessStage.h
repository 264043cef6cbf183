// The stage of role creation.
#pragma once

#include <string>

#include "common/Singleton.h"

namespace zq {

class HeadlessStage final : public Singleton<HeadlessStage> {
 public:
  int place = -1;
  double turn = 0;
  // The animation played last, and its effect.
  std::string animation;
  int effect = 0;
};

}  // namespace zq
