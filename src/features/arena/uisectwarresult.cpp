#include "arena/uisectwarresult.h"

#include "common/NotBuilt.h"

void uisectwarresult::show() { NOT_BUILT; }
