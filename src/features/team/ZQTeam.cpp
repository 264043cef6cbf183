#include "team/ZQTeam.h"

#include "common/NotBuilt.h"
#include "protocol/team_protocol.h"

void ZQTeam::reset() { NOT_BUILT; }
void ZQTeam::update() { NOT_BUILT; }
void ZQTeam::initReq() { NOT_BUILT; }
void ZQTeam::onCreateTeamAckG2C(const CreateTeamAckG2C&) { NOT_BUILT; }
void ZQTeam::onAcceptInviteTeamReqG2C(const AcceptInviteTeamReqG2C&) { NOT_BUILT; }
void ZQTeam::onInviteTeamAckG2C(const InviteTeamAckG2C&) { NOT_BUILT; }
void ZQTeam::onDisbandTeamAckG2C(const DisbandTeamAckG2C&) { NOT_BUILT; }
void ZQTeam::onTeamInfoSyncG2C(const TeamInfoSyncG2C&) { NOT_BUILT; }
void ZQTeam::onAcceptApplyTeamReqG2C(const AcceptApplyTeamReqG2C&) { NOT_BUILT; }
void ZQTeam::onApplyTeamAckG2C(const ApplyTeamAckG2C&) { NOT_BUILT; }
void ZQTeam::onQuitTeamAckG2C(const QuitTeamAckG2C&) { NOT_BUILT; }
void ZQTeam::onExpelTeamAckG2C(const ExpelTeamAckG2C&) { NOT_BUILT; }
void ZQTeam::onTeamInfoAckG2C(const TeamInfoAckG2C&) { NOT_BUILT; }
void ZQTeam::onPlayerSignInSyncG2C(const PlayerSignInSyncG2C&) { NOT_BUILT; }
void ZQTeam::onPlayerSignOutSyncG2C(const PlayerSignOutSyncG2C&) { NOT_BUILT; }
void ZQTeam::onAutoCreateTeamAckM2C(const AutoCreateTeamAckM2C&) { NOT_BUILT; }
void ZQTeam::onAutoJoinTeamAckM2C(const AutoJoinTeamAckM2C&) { NOT_BUILT; }
void ZQTeam::onAutoTeamStateAckG2C(const AutoTeamStateAckG2C&) { NOT_BUILT; }
void ZQTeam::onAutoTeamInfoAckM2C(const AutoTeamInfoAckM2C&) { NOT_BUILT; }
void ZQTeam::onAutoTeamCancelAckM2C(const AutoTeamCancelAckM2C&) { NOT_BUILT; }
void ZQTeam::onAutoTeamInfoNtfM2C(const AutoTeamInfoNtfM2C&) { NOT_BUILT; }
void ZQTeam::onOpenAutoTeamNtfG2C(const OpenAutoTeamNtfG2C&) { NOT_BUILT; }
void ZQTeam::onAcceptInviteTeamResultAckM2C(const AcceptInviteTeamResultAckM2C&) { NOT_BUILT; }
void ZQTeam::onAutoJionTeamSuccessAckM2C(const AutoJionTeamSuccessAckM2C&) { NOT_BUILT; }
void ZQTeam::onApplyTeamLeaderNtfM2C(const ApplyTeamLeaderNtfM2C&) { NOT_BUILT; }
void ZQTeam::onGetNearbySinglePlayerAckG2C(const GetNearbySinglePlayerAckG2C&) { NOT_BUILT; }
void ZQTeam::onCancelTeamFollowNtfM2C(const CancelTeamFollowNtfM2C&) { NOT_BUILT; }
void ZQTeam::onSyncPlayerMapNtfM2C(const SyncPlayerMapNtfM2C&) { NOT_BUILT; }
void ZQTeam::onSynPlayerAvatarNtfG2C(const SynPlayerAvatarNtfG2C&) { NOT_BUILT; }
void ZQTeam::onGetNearbyTeamAckG2C(const GetNearbyTeamAckG2C&) { NOT_BUILT; }
void ZQTeam::onGetAutoTeamCountAckM2C(const GetAutoTeamCountAckM2C&) { NOT_BUILT; }
bool ZQTeam::isPlayerInTeam(std::int64_t id) { NOT_BUILT; }
void ZQTeam::showUI(std::optional<int> option, std::optional<int> id) { NOT_BUILT; }
std::vector<TeamMemberData> ZQTeam::getMembers() { NOT_BUILT; }
void ZQTeam::show() { NOT_BUILT; }
bool ZQTeam::inTeam() { NOT_BUILT; }
void ZQTeam::reqApplyTeam(std::int64_t leader) { NOT_BUILT; }
void ZQTeam::reqAutoJoinTeamByID(std::int64_t leader) { NOT_BUILT; }
