#include "ui/ZQOpenUIAction.h"

#include "common/NotBuilt.h"

void ZQOpenUIAction::reset() { NOT_BUILT; }
