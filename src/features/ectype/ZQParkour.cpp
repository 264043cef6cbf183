#include "ectype/ZQParkour.h"

#include "common/NotBuilt.h"

void ZQParkour::onParkourResultNtfG2C(const ParkourResultNtfG2C&) { NOT_BUILT; }
