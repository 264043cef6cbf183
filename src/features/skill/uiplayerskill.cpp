#include "skill/uiplayerskill.h"

#include "common/NotBuilt.h"

void uiplayerskill::show(int tab) { NOT_BUILT; }
void uiplayerskill::onShowChildUI(int tab) { NOT_BUILT; }
void uiplayerskill::refreshRP() { NOT_BUILT; }
void uiplayerskill::onShow() { NOT_BUILT; }
void uiplayerskill::onHide() { NOT_BUILT; }
void uiplayerskill::onbutton_close(const UIObject&) { NOT_BUILT; }
void uiplayerskill::ontoggle_levelup(const UIObject& toggle) { NOT_BUILT; }
void uiplayerskill::ontoggle_advance(const UIObject& toggle) { NOT_BUILT; }
void uiplayerskill::ontoggle_set(const UIObject& toggle) { NOT_BUILT; }
