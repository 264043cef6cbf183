#include "skill/ZQCutEventManager.h"

#include "common/NotBuilt.h"
void ZQCutEventManager::onEvent(ZQActor& actor, int event) { NOT_BUILT; }
