// What the partner managers tell the player alike.
#pragma once

#include <cstdint>

#include "common/EnumMembers.h"

namespace zq {

// The text named after a result's member. A code that is no member passes in silence.
void notifyMember(EnumMembers members, int code);

// A count has gone from `before` to `now`. A gain waits to fly into the bag; a loss is no news.
void noteGain(int itemID, std::int64_t before, std::int64_t now, bool announced = true);

void refreshPartnerButton();

}  // namespace zq
