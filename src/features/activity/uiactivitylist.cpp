#include "activity/uiactivitylist.h"

#include "common/NotBuilt.h"

void uiactivitylist::show(std::optional<int> category) { NOT_BUILT; }
