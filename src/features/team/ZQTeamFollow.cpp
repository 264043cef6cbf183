#include "team/ZQTeamFollow.h"

#include "common/NotBuilt.h"

void ZQTeamFollow::update(double delta) { NOT_BUILT; }
bool ZQTeamFollow::isWork() { NOT_BUILT; }
void ZQTeamFollow::onTeamFollowPosNtfG2C(const TeamFollowPosNtfG2C&) { NOT_BUILT; }
void ZQTeamFollow::onSynLeaderPositionNtfG2C(const SynLeaderPositionNtfG2C&) { NOT_BUILT; }
void ZQTeamFollow::onSynLeaderTargetNtfG2C(const SynLeaderTargetNtfG2C&) { NOT_BUILT; }
void ZQTeamFollow::onSynJumpNtfG2C(const SynJumpNtfG2C&) { NOT_BUILT; }
void ZQTeamFollow::onCallTeamMemberNtfG2C(const CallTeamMemberNtfG2C&) { NOT_BUILT; }
void ZQTeamFollow::onRspCallTeamMemberNtfG2C(const RspCallTeamMemberNtfG2C&) { NOT_BUILT; }
bool ZQTeamFollow::isFollowing() { NOT_BUILT; }
void ZQTeamFollow::stop() { NOT_BUILT; }
std::int64_t ZQTeamFollow::getLeaderTargetID() { NOT_BUILT; }
