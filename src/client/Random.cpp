/*
 * Draws whole numbers and fractions from one shared generator, which gives the same sequence in
 * each run unless seedRandom changes it.
 */
#include "client/Random.h"

#include <random>

namespace {
std::mt19937& generator() {
  static std::mt19937 one;
  return one;
}
}  // namespace

void seedRandom(unsigned seed) { generator().seed(seed); }

int randomInt(int least, int most) {
  // Both ends can be drawn; a reversed range gives least.
  return most <= least ? least : std::uniform_int_distribution<int>(least, most)(generator());
}

double randomFraction() { return std::uniform_real_distribution<double>(0, 1)(generator()); }
