#include "pet/uipetchose.h"

#include "common/NotBuilt.h"

void uipetchose::refresh() { NOT_BUILT; }
