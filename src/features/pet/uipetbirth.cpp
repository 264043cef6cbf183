#include "pet/uipetbirth.h"

#include "common/NotBuilt.h"

void uipetbirth::show(std::optional<int> mode) { NOT_BUILT; }
