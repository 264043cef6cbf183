#include "league/uiquestion.h"

#include "common/NotBuilt.h"

void uiquestion::show() { NOT_BUILT; }
