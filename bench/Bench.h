// What the benchmarks share.
#pragma once

#include <cstdint>

#include "headless/HeadlessClient.h"

namespace zq {

// Every `new` of the program so far; RuntimeBench.cpp counts them.
inline std::int64_t allocations = 0;

inline constexpr double kFrame = 1.0 / 30;
inline const std::string kFolder = "/tmp/game-bench/";

struct BenchClient : HeadlessClient {
  explicit BenchClient(const std::string& game = SAMPLE_DIR)
      : HeadlessClient({game, kFolder, 1, kFrame, 1}) {}
};

}  // namespace zq
