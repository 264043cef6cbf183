/*
 * Defines show(), whose body is just the NOT_BUILT macro.
 */
#include "equip/uifightpowerpopup.h"

#include "common/NotBuilt.h"
void uifightpowerpopup::show(int before, int now) { NOT_BUILT; }
