#include "activity/uipkentrance.h"

#include "common/NotBuilt.h"

void uipkentrance::onbutton_cancel() { NOT_BUILT; }
