#include "skill/uiplayerskilllevelup.h"

#include "common/NotBuilt.h"

void uiplayerskilllevelup::refresh() { NOT_BUILT; }
void uiplayerskilllevelup::refreshSelectInfo() { NOT_BUILT; }
void uiplayerskilllevelup::playLevelupEffect(const std::set<int>& martialArts) { NOT_BUILT; }
int uiplayerskilllevelup::getSkillIDByMAID_ButtonIndex(int martialArt, int buttonIndex) { NOT_BUILT; }
void uiplayerskilllevelup::onShow() { NOT_BUILT; }
void uiplayerskilllevelup::onbutton_opentips(const UIObject& button) { NOT_BUILT; }
void uiplayerskilllevelup::onbutton_levelup(const UIObject&) { NOT_BUILT; }
void uiplayerskilllevelup::onbutton_onekeylevelup(const UIObject&) { NOT_BUILT; }
