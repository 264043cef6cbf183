#include "relation/uiwatching.h"

#include "common/NotBuilt.h"

void uiwatching::show() { NOT_BUILT; }
