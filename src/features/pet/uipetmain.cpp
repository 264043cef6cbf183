#include "pet/uipetmain.h"

#include "common/NotBuilt.h"

void uipetmain::show(int page) { NOT_BUILT; }
