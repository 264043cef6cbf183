#include "activity/uiactivityconfirm.h"

#include "common/NotBuilt.h"

void uiactivityconfirm::autoShow() { NOT_BUILT; }
