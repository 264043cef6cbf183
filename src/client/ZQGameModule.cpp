/*
 * Supplies the body of the module's reset call, which consists of the NOT_BUILT macro.
 */
#include "client/ZQGameModule.h"

#include "common/NotBuilt.h"

void ZQGameModule::reset() { NOT_BUILT; }
