#include "award/uineweventleaveexp.h"

#include "common/NotBuilt.h"
void uineweventleaveexp::refresh() { NOT_BUILT; }
