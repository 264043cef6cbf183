#include "pet/uipetrebirth.h"

#include "common/NotBuilt.h"

void uipetrebirth::refreshLockGold() { NOT_BUILT; }
void uipetrebirth::refreshRebirthData() { NOT_BUILT; }
void uipetrebirth::refreshRebirthEffect() { NOT_BUILT; }
void uipetrebirth::_refresh() { NOT_BUILT; }
