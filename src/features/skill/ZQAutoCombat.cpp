#include "skill/ZQAutoCombat.h"

#include "common/NotBuilt.h"

void ZQAutoCombat::reset() { NOT_BUILT; }
void ZQAutoCombat::update() { NOT_BUILT; }
void ZQAutoCombat::start(EStartMode mode) { NOT_BUILT; }
void ZQAutoCombat::stop(EStopMode mode) { NOT_BUILT; }
void ZQAutoCombat::tryRecoverWhenTeamFollowStop() { NOT_BUILT; }
void ZQAutoCombat::excludeSkillIndex(int button, bool include) { NOT_BUILT; }
void ZQAutoCombat::addAttackerID(std::int64_t id) { NOT_BUILT; }
void ZQAutoCombat::cut(int reason) { NOT_BUILT; }
void ZQAutoCombat::onJoystickPointerUp() { NOT_BUILT; }
void ZQAutoCombat::onJumpEnd(double heightChange) { NOT_BUILT; }
void ZQAutoCombat::onEndClimb() { NOT_BUILT; }
void ZQAutoCombat::onMapChangeStart() { NOT_BUILT; }
void ZQAutoCombat::setSkillOrder(int order) { NOT_BUILT; }
void ZQAutoCombat::replySkill(int skill) { NOT_BUILT; }
