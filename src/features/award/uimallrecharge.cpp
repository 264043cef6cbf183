#include "award/uimallrecharge.h"

#include "common/NotBuilt.h"

void uimallrecharge::refresh() { NOT_BUILT; }
