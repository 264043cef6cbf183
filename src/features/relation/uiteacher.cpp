#include "relation/uiteacher.h"

#include "common/NotBuilt.h"

void uiteacher::refreshWantStudent() { NOT_BUILT; }
