#include "arena/uipvpkill.h"

#include "common/NotBuilt.h"

void uipvpkill::show(bool killed) { NOT_BUILT; }
