#include "pet/uipetrebirth.h"

#include "common/NotBuilt.h"

void uipetrebirth::refreshLockGold() { NOT_BUILT; }
