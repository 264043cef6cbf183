#include "activity/uiblinddate.h"

#include "common/NotBuilt.h"

void uiblinddate::show() { NOT_BUILT; }
