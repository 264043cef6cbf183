#include "activity/uiblinddatematch.h"

#include "common/NotBuilt.h"

void uiblinddatematch::show() { NOT_BUILT; }
