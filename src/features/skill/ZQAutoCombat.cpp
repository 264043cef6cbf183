#include "skill/ZQAutoCombat.h"

#include "common/NotBuilt.h"
void ZQAutoCombat::reset() { NOT_BUILT; }
void ZQAutoCombat::update() { NOT_BUILT; }
void ZQAutoCombat::start() { NOT_BUILT; }
void ZQAutoCombat::stop() { NOT_BUILT; }
bool ZQAutoCombat::isRunning() { NOT_BUILT; }
void ZQAutoCombat::setTargetActorID(std::int64_t id) { NOT_BUILT; }
void ZQAutoCombat::setTaskMonsterCsvID(int monster) { NOT_BUILT; }
void ZQAutoCombat::addAttackerID(std::int64_t id) { NOT_BUILT; }
void ZQAutoCombat::onJumpEnd(double heightChange) { NOT_BUILT; }
void ZQAutoCombat::onEndClimb() { NOT_BUILT; }
void ZQAutoCombat::onMapChangeStart() { NOT_BUILT; }
void ZQAutoCombat::cut(int reason) { NOT_BUILT; }
void ZQAutoCombat::showDebug(bool on) { NOT_BUILT; }
void ZQAutoCombat::excludeSkillIndex(int, bool) { NOT_BUILT; }
bool ZQAutoCombat::isExcludedSkillIndex(int) { NOT_BUILT; }
void ZQAutoCombat::setPreferTargetType(int) { NOT_BUILT; }
int ZQAutoCombat::getPreferTargetType() { NOT_BUILT; }
