#include "ectype/uiwildkillmonster.h"

#include "common/NotBuilt.h"

void uiwildkillmonster::show() { NOT_BUILT; }
