#include "activity/uidayquestion.h"

#include "common/NotBuilt.h"

void uidayquestion::show(int activity) { NOT_BUILT; }
