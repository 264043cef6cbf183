#include "pet/uipetskill.h"

#include "common/NotBuilt.h"

void uipetskill::refreshMoney() { NOT_BUILT; }
