// Scatters what a monster dropped on the ground around it: coins first, then the items, piece by piece. It is
// a picture only; the bags hear of their items otherwise, and the host ends each piece.
#pragma once

#include <cstdint>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "protocol/item_protocol.h"

namespace zq {

class ZQDropManager final : public Singleton<ZQDropManager> {
 public:
  void onDropItemsNtfG2C(const DropItemsNtfG2C& msg);
  void dropItems(const std::vector<DropItemData>& items, const ZQVector2& centre, std::int64_t owner,
                 int coinPiles, int coins);
};

}  // namespace zq
