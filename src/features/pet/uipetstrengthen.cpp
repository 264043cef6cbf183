#include "pet/uipetstrengthen.h"

#include "common/NotBuilt.h"

void uipetstrengthen::refreshEffect(bool success) { NOT_BUILT; }
void uipetstrengthen::_refresh() { NOT_BUILT; }
