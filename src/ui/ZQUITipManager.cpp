#include "ui/ZQUITipManager.h"

#include "common/NotBuilt.h"

void ZQUITipManager::init() { NOT_BUILT; }
