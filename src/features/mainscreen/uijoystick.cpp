/*
 * Tells the auto combat when the stick is let go.
 */
#include "mainscreen/uijoystick.h"

#include "skill/ZQAutoCombat.h"

namespace zq {

void uijoystick::onPointerUp() { ZQAutoCombat::Instance().onJoystickPointerUp(); }

}  // namespace zq
