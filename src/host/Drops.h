// What lies on the ground after a fight.
#pragma once

#include <cstdint>
#include <string>

#include "common/ZQVector2.h"

namespace zq {

struct HostDrop {
  enum Kind {
    OnlyModel = 1,  // the model as it is
    AsTexture = 2,  // an item's picture
  };

  std::int64_t owner = 0;
  int kind = OnlyModel;
  std::string model;
  double scale = 1;
  int quality = 0;
  // It appears at the start after the delay, moves to its place, and ends by itself.
  ZQVector2 start = {}, target = {};
  double delay = 0, life = 0;  // seconds
  std::string label;
  double effectScale = 1;
};

// The handle of the drop.
int CS_AddDrop(const HostDrop& drop);

}  // namespace zq
