/*
 * Gives the actor manager's functions their bodies and completes its private Registry type. The
 * lifecycle steps, the adding and removing of actors, the shield switches and the searches each
 * consist of the NOT_BUILT macro; only the constructor and the destructor are ordinary code. The
 * order at the end of the file matters, because Registry has to be complete before the destructor
 * is defined.
 */
#include "actor/ZQActorManager.h"

#include "common/NotBuilt.h"
// NOT_BUILT is the whole body here and in the functions below. Those with a result have no return
// statement after it, so a body put in its place must return a value on each path.
void ZQActorManager::prewarm() { NOT_BUILT; }
void ZQActorManager::preUpdate() { NOT_BUILT; }
void ZQActorManager::update() { NOT_BUILT; }
void ZQActorManager::onMapChangeStart() { NOT_BUILT; }
void ZQActorManager::onMapChangeFinish() { NOT_BUILT; }
// The default for `state` stands in the class declaration alone; repeating it here would not
// compile.
ZQActor* ZQActorManager::addActor(std::int64_t id, int type, int state) { NOT_BUILT; }
ZQActor* ZQActorManager::createMain(std::int64_t id) { NOT_BUILT; }
ZQActor* ZQActorManager::createActorMain(std::int64_t id) { NOT_BUILT; }
ZQActorMonster* ZQActorManager::addLevelMonster(int monster, int level, int rate, const ZQVector2& pos) {
  NOT_BUILT;
}
ZQActorMonster* ZQActorManager::addEctypeMonster(int monster, const ZQVector2& pos) { NOT_BUILT; }
ZQActorNpc* ZQActorManager::addNpc(int npc) { NOT_BUILT; }
ZQActorPartner* ZQActorManager::addPartner(int partner) { NOT_BUILT; }
ZQActorPet* ZQActorManager::addPet(int pet) { NOT_BUILT; }
std::int64_t ZQActorManager::getIDCount() { NOT_BUILT; }
void ZQActorManager::removeActor(std::int64_t id) { NOT_BUILT; }
void ZQActorManager::removeAll() { NOT_BUILT; }
void ZQActorManager::removeAllExceptMain() { NOT_BUILT; }
void ZQActorManager::destroyActor(std::int64_t id) { NOT_BUILT; }
ZQActor* ZQActorManager::findActorByID(std::int64_t id) const { NOT_BUILT; }
ZQActorNpc* ZQActorManager::findNpcByCsvID(int npc) const { NOT_BUILT; }
ZQActorMonster* ZQActorManager::findMonsterByCsvID(int monster) const { NOT_BUILT; }
int ZQActorManager::getActorCount() const { NOT_BUILT; }
void ZQActorManager::forEach(const std::function<void(ZQActor&)>& visit) const { NOT_BUILT; }
double ZQActorManager::getCollectDuration(std::int64_t id) const { NOT_BUILT; }
bool ZQActorManager::isShield(const ZQActor& actor, int rank) const { NOT_BUILT; }
void ZQActorManager::setShieldPlayer(bool shield) { NOT_BUILT; }
void ZQActorManager::setShieldPet(bool shield) { NOT_BUILT; }
void ZQActorManager::setShieldNpc(bool shield) { NOT_BUILT; }
void ZQActorManager::setShieldMonster(bool shield) { NOT_BUILT; }
void ZQActorManager::addDontShieldActor(std::int64_t id) { NOT_BUILT; }
void ZQActorManager::setHiddenPlayer(bool hidden) { NOT_BUILT; }
bool ZQActorManager::getHiddenPlayer() const { NOT_BUILT; }
std::vector<ZQActor*> ZQActorManager::findActorsByRange(const ZQActor& actor, const ZQVector2& centre,
                                                        double radius, bool enemies) {
  NOT_BUILT;
}
ZQActor* ZQActorManager::findNearestActor(const ZQActor& actor, const ZQVector2& centre, double range,
                                          bool enemies, bool walkable) {
  NOT_BUILT;
}
ZQActor* ZQActorManager::findNearestActorBySkillTargetType(const ZQActor& caster, double range,
                                                           int targetType, const ZQCsvSkill& skill) {
  NOT_BUILT;
}
std::vector<ZQActor*> ZQActorManager::findActorsBySkillCircle(const ZQActor& caster, const ZQVector2& centre,
                                                              double radius, const ZQCsvSkill& skill) {
  NOT_BUILT;
}
std::vector<ZQActor*> ZQActorManager::findActorsBySkillRect(const ZQActor& caster, const ZQVector2& centre,
                                                            double length, double width,
                                                            const ZQCsvSkill& skill) {
  NOT_BUILT;
}
ZQActor* ZQActorManager::tabFindTarget() { NOT_BUILT; }
ZQActor* ZQActorManager::findActorByAutoCombatWithTaskMonsterFilter(const ZQVector2& centre, double radius,
                                                                    int monster) {
  NOT_BUILT;
}

// The header only names this type, which keeps its contents out of the files that include the
// manager. It must stay above the destructor, because std::unique_ptr can delete only a complete
// type.
struct ZQActorManager::Registry {};
// Leaves _registry null, as the member has no initializer; code that reads through it must create
// a Registry first.
ZQActorManager::ZQActorManager() = default;
// Defaulted here and not inside the class, where Registry is still incomplete.
ZQActorManager::~ZQActorManager() = default;
