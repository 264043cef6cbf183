#include "mainscreen/uifightpowerguidance.h"

#include "common/NotBuilt.h"

void uifightpowerguidance::refresh() { NOT_BUILT; }
double uifightpowerguidance::getCurPowerByType(int type) { NOT_BUILT; }
void uifightpowerguidance::onShow() { NOT_BUILT; }
void uifightpowerguidance::onbutton_ok(const UIObject&) { NOT_BUILT; }
