#include "relation/uiaskformarriage.h"

#include "common/NotBuilt.h"

void uiaskformarriage::refreshGift() { NOT_BUILT; }
