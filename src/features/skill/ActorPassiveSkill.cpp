#include "skill/ActorPassiveSkill.h"

#include "common/NotBuilt.h"

ActorPassiveSkill::ActorPassiveSkill(ZQActor&) {}
void ActorPassiveSkill::reset() { NOT_BUILT; }
void ActorPassiveSkill::update() { NOT_BUILT; }
int ActorPassiveSkill::getPassiveSkillLevel(int passiveSkill) { NOT_BUILT; }
void ActorPassiveSkill::onMapChangeFinish() { NOT_BUILT; }
