/*
 * Defines onJoystick with NOT_BUILT as its whole body.
 */
#include "world/uiphoto.h"

#include "common/NotBuilt.h"

void uiphoto::onJoystick() { NOT_BUILT; }
