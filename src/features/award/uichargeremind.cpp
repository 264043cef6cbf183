#include "award/uichargeremind.h"

#include "common/NotBuilt.h"

void uichargeremind::show(int reminder) { NOT_BUILT; }
