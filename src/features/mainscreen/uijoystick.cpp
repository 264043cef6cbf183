#include "mainscreen/uijoystick.h"

#include "common/NotBuilt.h"

void uijoystick::onPointerUp() { NOT_BUILT; }
