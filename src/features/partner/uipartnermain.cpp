#include "partner/uipartnermain.h"

#include "common/NotBuilt.h"

void uipartnermain::show(std::optional<int> page) { NOT_BUILT; }
