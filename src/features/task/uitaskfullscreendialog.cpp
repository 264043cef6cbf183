#include "task/uitaskfullscreendialog.h"

#include "common/NotBuilt.h"

void uitaskfullscreendialog::show(int dialogue) { NOT_BUILT; }
