#include "equip/uiequipmain.h"

#include "common/NotBuilt.h"

void uiequipmain::showUI(int page, std::optional<int> part) { NOT_BUILT; }
void uiequipmain::refresh() { NOT_BUILT; }
