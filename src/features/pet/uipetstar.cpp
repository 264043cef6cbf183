#include "pet/uipetstar.h"

#include "common/NotBuilt.h"

void uipetstar::refresh() { NOT_BUILT; }
void uipetstar::onStarUp() { NOT_BUILT; }
void uipetstar::show(const UInt64& dbid) { NOT_BUILT; }
