#pragma once

#include <cstdint>

namespace zq {

// Every `new` of the program so far; RuntimeBench.cpp counts them.
inline std::int64_t allocations = 0;

}  // namespace zq
