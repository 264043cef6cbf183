#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "protocol/messages.h"

class TeamMemberData;

class ZQTeam final : public Singleton<ZQTeam> {
 public:
  void showUI(std::optional<int> option = std::nullopt, std::optional<int> id = std::nullopt);
  void reset();
  void update();
  void initReq();
  void show();
  bool inTeam();
  void reqApplyTeam(std::int64_t leader);
  void reqAutoJoinTeamByID(std::int64_t leader);

  void onCreateTeamAckG2C(const CreateTeamAckG2C& msg);
  void onAcceptInviteTeamReqG2C(const AcceptInviteTeamReqG2C& msg);
  void onInviteTeamAckG2C(const InviteTeamAckG2C& msg);
  void onDisbandTeamAckG2C(const DisbandTeamAckG2C& msg);
  void onTeamInfoSyncG2C(const TeamInfoSyncG2C& msg);
  void onAcceptApplyTeamReqG2C(const AcceptApplyTeamReqG2C& msg);
  void onApplyTeamAckG2C(const ApplyTeamAckG2C& msg);
  void onQuitTeamAckG2C(const QuitTeamAckG2C& msg);
  void onExpelTeamAckG2C(const ExpelTeamAckG2C& msg);
  void onTeamInfoAckG2C(const TeamInfoAckG2C& msg);
  void onPlayerSignInSyncG2C(const PlayerSignInSyncG2C& msg);
  void onPlayerSignOutSyncG2C(const PlayerSignOutSyncG2C& msg);
  void onAutoCreateTeamAckM2C(const AutoCreateTeamAckM2C& msg);
  void onAutoJoinTeamAckM2C(const AutoJoinTeamAckM2C& msg);
  void onAutoTeamStateAckG2C(const AutoTeamStateAckG2C& msg);
  void onAutoTeamInfoAckM2C(const AutoTeamInfoAckM2C& msg);
  void onAutoTeamCancelAckM2C(const AutoTeamCancelAckM2C& msg);
  void onAutoTeamInfoNtfM2C(const AutoTeamInfoNtfM2C& msg);
  void onOpenAutoTeamNtfG2C(const OpenAutoTeamNtfG2C& msg);
  void onAcceptInviteTeamResultAckM2C(const AcceptInviteTeamResultAckM2C& msg);
  void onAutoJionTeamSuccessAckM2C(const AutoJionTeamSuccessAckM2C& msg);
  void onApplyTeamLeaderNtfM2C(const ApplyTeamLeaderNtfM2C& msg);
  void onGetNearbySinglePlayerAckG2C(const GetNearbySinglePlayerAckG2C& msg);
  void onCancelTeamFollowNtfM2C(const CancelTeamFollowNtfM2C& msg);
  void onSyncPlayerMapNtfM2C(const SyncPlayerMapNtfM2C& msg);
  void onSynPlayerAvatarNtfG2C(const SynPlayerAvatarNtfG2C& msg);
  void onGetNearbyTeamAckG2C(const GetNearbyTeamAckG2C& msg);
  void onGetAutoTeamCountAckM2C(const GetAutoTeamCountAckM2C& msg);
  bool isPlayerInTeam(std::int64_t id);
  std::vector<TeamMemberData> getMembers();
  int nTeamID = 0;
};
