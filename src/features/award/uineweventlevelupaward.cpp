#include "award/uineweventlevelupaward.h"

#include "common/NotBuilt.h"
void uineweventlevelupaward::refresh() { NOT_BUILT; }
