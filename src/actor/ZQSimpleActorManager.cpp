/*
 * Bodies for the simple actor manager's setup, its sight message handler and its access by id,
 * each the NOT_BUILT macro.
 */
#include "actor/ZQSimpleActorManager.h"

#include "common/NotBuilt.h"

void ZQSimpleActorManager::reset() { NOT_BUILT; }
void ZQSimpleActorManager::init() { NOT_BUILT; }
void ZQSimpleActorManager::onEnterSightSimpleNtfG2C(const EnterSightSimpleNtfG2C&) { NOT_BUILT; }
void ZQSimpleActorManager::removeActor(std::int64_t id) { NOT_BUILT; }
ZQSimpleActor* ZQSimpleActorManager::findActorByID(std::int64_t id) { NOT_BUILT; }
