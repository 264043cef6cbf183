#include "core/Random.h"

#include <ctime>
#include <random>

namespace {
std::mt19937& generator() {
  static std::mt19937 one;
  return one;
}
}  // namespace

void seedRandom(unsigned seed) { generator().seed(seed); }

unsigned clockSeed() {
  std::string digits = std::to_string(std::time(nullptr));
  std::reverse(digits.begin(), digits.end());
  return static_cast<unsigned>(std::stoul(digits.substr(0, 6)));
}

int randomInt(int least, int most) {
  return most <= least ? least : std::uniform_int_distribution<int>(least, most)(generator());
}

double randomFraction() { return std::uniform_real_distribution<double>(0, 1)(generator()); }
