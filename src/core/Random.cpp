#include "core/Random.h"

#include <random>

#include "host/Time.h"

namespace {
std::mt19937 generator;
std::vector<double> preset;  // the next one last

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
  return most == least ? least : std::uniform_int_distribution<int>(least, most)(generator);
}

double randomFraction() {
  if (!preset.empty()) return takePreset(0, std::nextafter(1.0, 0.0));
  return std::uniform_real_distribution<double>(0, 1)(generator);
}

void presetRolls(const std::vector<double>& rolls) { preset.assign(rolls.rbegin(), rolls.rend()); }
std::size_t presetRollsLeft() { return preset.size(); }
