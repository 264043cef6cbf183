// The client's one random generator, seeded at launch.
#pragma once

void seedRandom(unsigned seed);
// The last six digits of the clock read backwards.
unsigned clockSeed();
// A whole number from `least` to `most`, both included.
int randomInt(int least, int most);
// From 0 up to but not including 1.
double randomFraction();
