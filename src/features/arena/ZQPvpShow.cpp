#include "arena/ZQPvpShow.h"

#include "common/NotBuilt.h"

void ZQPvpShow::reset() { NOT_BUILT; }
void ZQPvpShow::onPvpTargetNtfG2C(const PvpTargetNtfG2C&) { NOT_BUILT; }
void ZQPvpShow::onMapChangeStart() { NOT_BUILT; }
