/*
 * Defines load, whose body is nothing but the NOT_BUILT macro.
 */
#include "skill/ZQSkillManager.h"

#include "common/NotBuilt.h"

void ZQSkillManager::load() { NOT_BUILT; }
