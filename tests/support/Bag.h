// Filling the client's bag and purse as a server would, at once and without one. With the sample servers,
// role().give does it.
#pragma once

#include <cstdint>
#include <vector>

#include "protocol/item_define.h"

namespace zq {

// A stack with a guid of its own, beyond 32 bits, unless one is given.
ItemData stackOf(int item, int count = 1, std::uint64_t guid = 0);
// The whole bag anew, without announcements: fillBag({stackOf(201, 5), stackOf(202)}).
void fillBag(const std::vector<ItemData>& stacks, int places = 50);
// A change of these stacks; the reason is of EItemChange.
void changeBag(const std::vector<ItemData>& stacks, int reason = 0);
// A change after which the bag holds so many of the item, in one stack. Gives that stack's guid.
UInt64 setItemCount(int item, int count);
void setPurse(std::uint64_t money, int gold = 0, int lockGold = 0);

}  // namespace zq
