#include "mainscreen/uimainrole.h"

#include "common/NotBuilt.h"

void uimainrole::refreshBuffList() { NOT_BUILT; }
void uimainrole::refreshPet() { NOT_BUILT; }
void uimainrole::onShow() { NOT_BUILT; }
void uimainrole::onInit() { NOT_BUILT; }
void uimainrole::onEvent(const ZQEvent& event) { NOT_BUILT; }
void uimainrole::onbutton_myself_head(const UIObject&) { NOT_BUILT; }
void uimainrole::onbutton_recovery(const UIObject&) { NOT_BUILT; }
void uimainrole::onbutton_pet_head(const UIObject&) { NOT_BUILT; }
