// Scene objects without a picture: nothing of a change to them comes back to the logic but an effect's
// handle.
#pragma once

#include <string>

#include "common/Singleton.h"

namespace zq {

class HeadlessVoxel final : public Singleton<HeadlessVoxel> {
 public:
  std::string lastChange;  // what was done, the object, and the values: "show gate 0 1"
};

}  // namespace zq
