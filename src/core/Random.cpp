#include "core/Random.h"

#include <random>

#include "host/Time.h"

namespace zq {
namespace {
// Its numbers are the same everywhere. What the standard library makes of them isn't: each has its own way to
// draw from a range or to shuffle.
std::mt19937 generator;
std::vector<double> preset;  // the next one last
constexpr double kBelowOne = 1 - 0x1p-53;

double takePreset(double least, double most) {
  const double roll = std::clamp(preset.back(), least, most);
  preset.pop_back();
  return roll;
}
}  // namespace

void seedRandom(unsigned seed) {
  generator.seed(seed);
  preset.clear();
}

unsigned clockSeed() {
  auto clock = static_cast<std::int64_t>(CS_GetDateTime());
  unsigned seed = 0;
  for (int digit = 0; digit < 6; ++digit, clock /= 10) seed = seed * 10 + static_cast<unsigned>(clock % 10);
  return seed;
}

int randomInt(int least, int most) {
  most = std::max(least, most);
  if (!preset.empty()) return static_cast<int>(takePreset(least, most));
  if (most == least) return least;
  const std::uint64_t count = static_cast<std::uint64_t>(std::int64_t{most} - least) + 1;
  // A 32-bit number times the count has the draw in its upper half. The lowest few would favour some draws.
  std::uint64_t product = 0;
  do product = generator() * count;
  while (static_cast<std::uint32_t>(product) < (std::uint64_t{1} << 32) % count);
  return static_cast<int>(least + static_cast<std::int64_t>(product >> 32));
}

double randomFraction() {
  if (!preset.empty()) return takePreset(0, kBelowOne);
  const double low = generator(), high = generator();
  return std::min((high * 0x1p32 + low) * 0x1p-64, kBelowOne);
}

void presetRolls(const std::vector<double>& rolls) { preset.assign(rolls.rbegin(), rolls.rend()); }
std::size_t presetRollsLeft() { return preset.size(); }

}  // namespace zq
