#include "task/uitaskwatching.h"

#include "common/NotBuilt.h"

void uitaskwatching::show(int task, int state) { NOT_BUILT; }
