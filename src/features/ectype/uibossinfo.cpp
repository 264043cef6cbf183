#include "ectype/uibossinfo.h"

#include "common/NotBuilt.h"

void uibossinfo::show(int boss, std::optional<int> seconds) { NOT_BUILT; }
