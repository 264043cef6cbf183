#include "activity/uiactivityqueue.h"

#include "common/NotBuilt.h"

void uiactivityqueue::autoShow() { NOT_BUILT; }
