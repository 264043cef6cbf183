// The host's clocks. None is tied to frames, and none stops while the game is in the background: the logic
// counts the player's absence with them.
#pragma once

#include <cstdint>

namespace zq {

double CS_GetTime();             // seconds
std::int64_t CS_GetTimeTicks();  // milliseconds
// The device's date, in seconds since 1970. The player may set it forth and back.
double CS_GetDateTime();

}  // namespace zq
