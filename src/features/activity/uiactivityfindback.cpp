#include "activity/uiactivityfindback.h"

#include "common/NotBuilt.h"

void uiactivityfindback::autoShow() { NOT_BUILT; }
