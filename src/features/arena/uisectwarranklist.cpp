#include "arena/uisectwarranklist.h"

#include "common/NotBuilt.h"

void uisectwarranklist::show() { NOT_BUILT; }
