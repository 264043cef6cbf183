// The host's clocks. Neither is tied to frames.
#pragma once

#include <cstdint>

double CS_GetTime();             // seconds
std::int64_t CS_GetTimeTicks();  // milliseconds
