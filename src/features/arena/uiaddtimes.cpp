#include "arena/uiaddtimes.h"

#include "common/NotBuilt.h"

void uiaddtimes::refresh() { NOT_BUILT; }
