/*
 * refresh is the NOT_BUILT macro alone and reads no settings.
 */
#include "login/uisetting.h"

#include "common/NotBuilt.h"

void uisetting::refresh() { NOT_BUILT; }
