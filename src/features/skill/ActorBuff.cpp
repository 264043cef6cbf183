#include "skill/ActorBuff.h"

#include "common/NotBuilt.h"

ActorBuff::ActorBuff(ZQActor&) {}
void ActorBuff::reset() { NOT_BUILT; }
void ActorBuff::update() { NOT_BUILT; }
void ActorBuff::removeAllBuffs() { NOT_BUILT; }
void ActorBuff::removeBuffsOnDead() { NOT_BUILT; }
double ActorBuff::getAttrSet(int attribute) { NOT_BUILT; }
double ActorBuff::getAttrPercent(int attribute) { NOT_BUILT; }
double ActorBuff::getAttrAbsolute(int attribute) { NOT_BUILT; }
bool ActorBuff::isExistEffect(int statusEffect) { NOT_BUILT; }
bool ActorBuff::hasBuff(int status) { NOT_BUILT; }
int ActorBuff::getStackCount(int status) { NOT_BUILT; }
void ActorBuff::cutBuff(int status) { NOT_BUILT; }
void ActorBuff::onMapChangeStart() { NOT_BUILT; }
void ActorBuff::onMapChangeFinish() { NOT_BUILT; }

// Without shields, nothing is absorbed.
int ActorBuff::absorbDamage(int damage) { return damage; }
std::vector<ShownBuff> ActorBuff::getShowBuffs() { NOT_BUILT; }
