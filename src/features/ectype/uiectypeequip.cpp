#include "ectype/uiectypeequip.h"

#include "common/NotBuilt.h"

void uiectypeequip::refresh() { NOT_BUILT; }
