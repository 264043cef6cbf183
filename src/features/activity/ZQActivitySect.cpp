#include "activity/ZQActivitySect.h"

#include "common/NotBuilt.h"

void ZQActivitySect::onSectRankNtfG2C(const SectRankNtfG2C&) { NOT_BUILT; }
