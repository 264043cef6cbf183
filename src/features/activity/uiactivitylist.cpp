#include "activity/uiactivitylist.h"

#include "common/NotBuilt.h"

void uiactivitylist::show(std::optional<int> category, std::optional<int> activity) { NOT_BUILT; }
void uiactivitylist::refreshActivityEnergy() { NOT_BUILT; }
std::optional<int> uiactivitylist::findListLoopIndexByID(const UIObject&, int) { NOT_BUILT; }
