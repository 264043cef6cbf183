#pragma once

#include <cstdint>
#include <string>

namespace zq {

// A moment in the device's time zone: "2026-03-14 09:05:00".
std::string dateText(double time);
// A span whose minutes run on past the hour: "07:05", "75:00".
std::string minutesText(std::int64_t seconds);

}  // namespace zq
