#include "mainscreen/uifightpowerpopup.h"

#include "common/NotBuilt.h"

void uifightpowerpopup::show(int before, int now) { NOT_BUILT; }
void uifightpowerpopup::onHide() { NOT_BUILT; }
void uifightpowerpopup::refresh() { NOT_BUILT; }
