#include "skill/uiplayerskilladvance.h"

#include "common/NotBuilt.h"

void uiplayerskilladvance::refresh() { NOT_BUILT; }
void uiplayerskilladvance::refreshSelectInfo() { NOT_BUILT; }
bool uiplayerskilladvance::hasSkill(int skillID) { NOT_BUILT; }
void uiplayerskilladvance::onShow() { NOT_BUILT; }
void uiplayerskilladvance::ontoggle_chosen(const UIObject& toggle) { NOT_BUILT; }
void uiplayerskilladvance::onbutton_advance(const UIObject&) { NOT_BUILT; }
void uiplayerskilladvance::onbutton_reset(const UIObject&) { NOT_BUILT; }
