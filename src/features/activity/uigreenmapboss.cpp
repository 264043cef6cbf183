#include "activity/uigreenmapboss.h"

#include "common/NotBuilt.h"

void uigreenmapboss::show() { NOT_BUILT; }
