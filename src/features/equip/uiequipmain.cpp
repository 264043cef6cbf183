#include "equip/uiequipmain.h"

#include "common/NotBuilt.h"

void uiequipmain::showUI(int page, std::optional<int> part) { NOT_BUILT; }
