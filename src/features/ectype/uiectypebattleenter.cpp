#include "ectype/uiectypebattleenter.h"

#include "common/NotBuilt.h"

void uiectypebattleenter::refreshDetail() { NOT_BUILT; }
