#include "skill/uiplayerskillshow.h"

#include "common/NotBuilt.h"

void uiplayerskillshow::show(int skillID) { NOT_BUILT; }
void uiplayerskillshow::onShow() { NOT_BUILT; }
