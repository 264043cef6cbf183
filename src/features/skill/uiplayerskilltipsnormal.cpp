#include "skill/uiplayerskilltipsnormal.h"

#include "common/NotBuilt.h"

void uiplayerskilltipsnormal::show(int skillID) { NOT_BUILT; }
void uiplayerskilltipsnormal::onShow() { NOT_BUILT; }
