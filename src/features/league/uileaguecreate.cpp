#include "league/uileaguecreate.h"

#include "common/NotBuilt.h"

void uileaguecreate::show(std::optional<int> page) { NOT_BUILT; }
