#include "skill/ZQBuffManager.h"

#include "common/NotBuilt.h"
bool ZQBuffManager::addBuff(ZQActor& caster, int status, int level, ZQActor& target) { NOT_BUILT; }
ZQActor* ZQBuffManager::getResultCaster() { NOT_BUILT; }
