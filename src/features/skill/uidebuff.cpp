#include "skill/uidebuff.h"

#include "common/NotBuilt.h"

void uidebuff::show() { NOT_BUILT; }
void uidebuff::onShow() { NOT_BUILT; }
