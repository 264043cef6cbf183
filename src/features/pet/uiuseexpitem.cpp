#include "pet/uiuseexpitem.h"

#include "common/NotBuilt.h"

void uiuseexpitem::refreshEffect() { NOT_BUILT; }
