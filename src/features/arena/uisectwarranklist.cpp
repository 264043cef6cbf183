#include "arena/uisectwarranklist.h"

#include "common/NotBuilt.h"

void uisectwarranklist::show() { NOT_BUILT; }
void uisectwarranklist::refresh() { NOT_BUILT; }
