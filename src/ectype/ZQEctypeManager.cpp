/*
 * Defines the singleton's two methods, each with NOT_BUILT as its whole body.
 */
#include "ectype/ZQEctypeManager.h"

#include "common/NotBuilt.h"

void ZQEctypeManager::update(double delta) { NOT_BUILT; }
bool ZQEctypeManager::isSingle() { NOT_BUILT; }
