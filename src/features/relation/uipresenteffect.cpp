#include "relation/uipresenteffect.h"

#include "common/NotBuilt.h"

void uipresenteffect::show(int kind) { NOT_BUILT; }
