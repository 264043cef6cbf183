#pragma once

#include <cstdint>

namespace zq {

// The servers keep what was fetched as bits of 32, and the tables name them. One beyond them is never set.
inline std::uint32_t maskOf(std::int64_t bit) { return bit >= 0 && bit < 32 ? std::uint32_t{1} << bit : 0; }
inline bool hasBit(std::uint32_t mask, std::int64_t bit) { return (mask & maskOf(bit)) != 0; }

}  // namespace zq
