/*
 * Gives both of the manager's operations the same one-macro body, NOT_BUILT.
 */
#include "client/ZQRPManager.h"

#include "common/NotBuilt.h"

void ZQRPManager::reset() { NOT_BUILT; }
void ZQRPManager::onSystemStateNtfM2C(const SystemStateNtfM2C&) { NOT_BUILT; }
