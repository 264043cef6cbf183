#include "skill/uiplayerskill.h"

#include "common/NotBuilt.h"

void uiplayerskill::show(int page) { NOT_BUILT; }
