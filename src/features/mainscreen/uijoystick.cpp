#include "mainscreen/uijoystick.h"

#include "skill/ZQAutoCombat.h"

void uijoystick::onPointerUp() { ZQAutoCombat::Instance().onJoystickPointerUp(); }
