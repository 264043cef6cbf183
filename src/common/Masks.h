#pragma once

#include <cstdint>

namespace zq {

// Servers and tables name bits of 32 by their number from 0. One beyond them is never set.
constexpr std::uint32_t maskOf(std::int64_t bit) {
  return bit >= 0 && bit < 32 ? std::uint32_t{1} << bit : 0;
}
constexpr bool hasBit(std::uint32_t mask, std::int64_t bit) { return (mask & maskOf(bit)) != 0; }

}  // namespace zq
