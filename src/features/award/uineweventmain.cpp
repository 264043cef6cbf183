#include "award/uineweventmain.h"

#include "common/NotBuilt.h"

void uineweventmain::show(std::optional<int> page) { NOT_BUILT; }
void uineweventmain::showByType(int type) { NOT_BUILT; }
