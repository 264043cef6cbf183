#include "actor/ZQActorManager.h"

#include "common/NotBuilt.h"

void ZQActorManager::preUpdate() { NOT_BUILT; }
void ZQActorManager::update() { NOT_BUILT; }
void ZQActorManager::prewarm() { NOT_BUILT; }
ZQActor* ZQActorManager::findActorByID(std::int64_t) { NOT_BUILT; }
