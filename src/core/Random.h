// The client's one random generator. It is seeded at launch and never again, so that a run can be repeated.
#pragma once

#include <vector>

namespace zq {

void seedRandom(unsigned seed);
// The last six digits of the clock read backwards.
unsigned clockSeed();
// A whole number from `least` to `most`, both included.
int randomInt(int least, int most);
// From 0 up to but not including 1.
double randomFraction();

// For tests: the next draws give these, each kept within the range that is asked for.
void presetRolls(const std::vector<double>& rolls);
std::size_t presetRollsLeft();

}  // namespace zq
