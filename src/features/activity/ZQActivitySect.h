// Hears the ranking of the factions' battle, which no dialog shows.
#pragma once

#include "common/Singleton.h"
#include "protocol/other_protocol_fwd.h"

namespace zq {

class ZQActivitySect final : public Singleton<ZQActivitySect> {
 public:
  void onSectRankNtfG2C(const SectRankNtfG2C& msg);
};

}  // namespace zq
