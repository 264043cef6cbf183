/*
 * refresh hands over to NOT_BUILT and touches no window state.
 */
#include "login/uilogin.h"

#include "common/NotBuilt.h"

void uilogin::refresh() { NOT_BUILT; }
