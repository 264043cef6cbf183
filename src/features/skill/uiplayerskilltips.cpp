#include "skill/uiplayerskilltips.h"

#include "common/NotBuilt.h"

void uiplayerskilltips::show(int skillID) { NOT_BUILT; }
void uiplayerskilltips::onShow() { NOT_BUILT; }
