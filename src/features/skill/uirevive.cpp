#include "skill/uirevive.h"

#include "common/NotBuilt.h"

void uirevive::onHide() { NOT_BUILT; }
void uirevive::_refresh() { NOT_BUILT; }
void uirevive::onbutton_revive(const UIObject&) { NOT_BUILT; }
void uirevive::onbutton_backcity(const UIObject&) { NOT_BUILT; }
