/*
 * load returns a bool, so NOT_BUILT must not fall through.
 */
#include "login/ZQNotice.h"

#include "common/NotBuilt.h"

bool ZQNotice::load() { NOT_BUILT; }
