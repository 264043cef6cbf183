#include "arena/uirank.h"

#include "common/NotBuilt.h"

void uirank::show(int, int) { NOT_BUILT; }
