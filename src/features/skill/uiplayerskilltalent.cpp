#include "skill/uiplayerskilltalent.h"

#include "common/NotBuilt.h"

void uiplayerskilltalent::refresh() { NOT_BUILT; }
void uiplayerskilltalent::refreshSelectInfo() { NOT_BUILT; }
void uiplayerskilltalent::onShow() { NOT_BUILT; }
void uiplayerskilltalent::onbutton_levelup(const UIObject&) { NOT_BUILT; }
