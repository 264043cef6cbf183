#include "award/uiluckdraw.h"

#include "common/NotBuilt.h"

void uiluckdraw::refreshLeft() { NOT_BUILT; }
