#include "ectype/uiectypebattlemain.h"

#include "common/NotBuilt.h"

void uiectypebattlemain::show(std::optional<int> enter) { NOT_BUILT; }
