#include "fashion/uifashion.h"

#include "common/NotBuilt.h"

void uifashion::show() { NOT_BUILT; }
