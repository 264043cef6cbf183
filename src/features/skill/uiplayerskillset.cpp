#include "skill/uiplayerskillset.h"

#include "common/NotBuilt.h"

void uiplayerskillset::refresh() { NOT_BUILT; }
void uiplayerskillset::onShow() { NOT_BUILT; }
void uiplayerskillset::onHide() { NOT_BUILT; }
void uiplayerskillset::onbutton_skilltips(const UIObject& button) { NOT_BUILT; }
void uiplayerskillset::onbutton_chosen(const UIObject& button) { NOT_BUILT; }
void uiplayerskillset::showTips(int) { NOT_BUILT; }
