#include "league/uifactionchoose.h"

#include "common/NotBuilt.h"

void uifactionchoose::show(std::optional<int> faction) { NOT_BUILT; }
