/*
 * start hands over to NOT_BUILT and touches no window state.
 */
#include "login/uiupdate.h"

#include "common/NotBuilt.h"

void uiupdate::start() { NOT_BUILT; }
