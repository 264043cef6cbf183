#include "league/uileaguemain.h"

#include "common/NotBuilt.h"

void uileaguemain::refreshRP() { NOT_BUILT; }
