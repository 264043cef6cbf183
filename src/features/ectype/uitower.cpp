#include "ectype/uitower.h"

#include "common/NotBuilt.h"

void uitower::refreshEnter() { NOT_BUILT; }
