#include "skill/ActorSkill.h"

#include "common/NotBuilt.h"

ActorSkill::ActorSkill(ZQActor&) {}
void ActorSkill::reset() { NOT_BUILT; }
void ActorSkill::update() { NOT_BUILT; }
bool ActorSkill::isExistForbidBehaviour(int behaviour) { NOT_BUILT; }
void ActorSkill::removeSummonObject(int type, std::int64_t id) { NOT_BUILT; }
void ActorSkill::cutSkill(int skill) { NOT_BUILT; }
void ActorSkill::cutAllSkill() { NOT_BUILT; }
void ActorSkill::resetCD(std::optional<int> skill) { NOT_BUILT; }
int ActorSkill::getSingSkillID() { NOT_BUILT; }
bool ActorSkill::isMainSkill(int skill) { NOT_BUILT; }
void ActorSkill::addMainSkill(int skill, int level) { NOT_BUILT; }
void ActorSkill::onMapChangeStart() { NOT_BUILT; }
