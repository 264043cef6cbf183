#include "item/uiitemsource.h"

#include "common/NotBuilt.h"

void uiitemsource::show(int itemId) { NOT_BUILT; }
