// What lies on the ground, by handle, until its life has run out.
#pragma once

#include <map>

#include "common/Singleton.h"
#include "host/Drops.h"

namespace zq {

class HeadlessDrops final : public Singleton<HeadlessDrops> {
 public:
  int add(const HostDrop& drop);

  std::map<int, HostDrop> lying;

 private:
  int _last = 0;
};

}  // namespace zq
