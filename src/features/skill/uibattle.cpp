#include "skill/uibattle.h"

#include "common/NotBuilt.h"

void uibattle::refresh() { NOT_BUILT; }
void uibattle::refreshSkillIcon() { NOT_BUILT; }
void uibattle::refreshAuto() { NOT_BUILT; }
void uibattle::refreshBuff() { NOT_BUILT; }
void uibattle::refreshRage() { NOT_BUILT; }
void uibattle::refreshGroupArrow() { NOT_BUILT; }
void uibattle::onSkillstick_PointerDown() { NOT_BUILT; }
void uibattle::onSkillstick_Drag(double x, double y, double factor) { NOT_BUILT; }
void uibattle::onSkillstick_PointerUp(int button, double x, double y, double factor) { NOT_BUILT; }
void uibattle::onShow() { NOT_BUILT; }
void uibattle::onHide() { NOT_BUILT; }
void uibattle::onDestroy() { NOT_BUILT; }
void uibattle::onInit() { NOT_BUILT; }
void uibattle::onEvent(const ZQEvent& event) { NOT_BUILT; }
void uibattle::onbutton_skill(int button) { NOT_BUILT; }
void uibattle::onbutton_jump(const UIObject&) { NOT_BUILT; }
void uibattle::onbutton_changetarget(const UIObject&) { NOT_BUILT; }
