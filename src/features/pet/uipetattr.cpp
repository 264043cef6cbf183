#include "pet/uipetattr.h"

#include "common/NotBuilt.h"

void uipetattr::refreshName() { NOT_BUILT; }
void uipetattr::refreshExp() { NOT_BUILT; }
