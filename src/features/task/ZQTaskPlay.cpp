#include "task/ZQTaskPlay.h"

#include "common/NotBuilt.h"

void ZQTaskPlay::reset() { NOT_BUILT; }
void ZQTaskPlay::update() { NOT_BUILT; }
void ZQTaskPlay::play(int id) { NOT_BUILT; }
