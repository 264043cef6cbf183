// The player's team as the server tells it, and the matching that finds him one or fills his own. The client
// decides no membership: it asks, and draws what the next snapshot says.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "network/protocol.enums.h"
#include "protocol/team_protocol.h"
#include "team/TeamGoals.h"
#include "team/TeamMember.h"

namespace zq {

// As the servers tell it to whoever enters the world.
struct ToldTeam {
  std::int64_t nLeaderID = 0;
  std::unordered_map<std::int64_t, bool> dicMemberView;  // whether a member is in sight
  GetNearbySinglePlayerAckG2C msgGetNearbySinglePlayer = noRecord;
  GetNearbyTeamAckG2C msgGetNearbyTeam = noRecord;

 protected:
  std::vector<TeamMember> _listMember;
  std::unordered_map<std::int64_t, PlayerAvatar> dicMemberAvatar;
  bool _bInitReq = false;
  int _autoTeamState = eAutoTeamState::eTeamAutoNone;
  AutoTeamInfoAckM2C _msgAutoTeamInfo = noRecord;
};

// What only this client knows of a team.
struct OwnTeam {
  int nTeamID = 0;  // 0 for none. After a lost connection it tells an old team from a new one

 protected:
  std::vector<TeamRequest> _listInviter, _listApplicant;
  bool _bNewMsg = false;
};

// What the player has chosen for matching. It outlasts a team.
struct OwnMatching {
  std::vector<int> _autoTeamOptions;
  int _autoTeamActivityID = 0, _autoTeamEctypeEquipID = 0;
  int _autoTeamLevelRange = eTeamAutoLevel::eTeamAutoLevelNone;
  std::optional<int> _autoEquipID;  // the dungeon to recruit for, once a novice's team exists
};

class ZQTeam final : public Singleton<ZQTeam>, public ToldTeam, public OwnTeam, OwnMatching {
 public:
  static constexpr int MAXMEMBERCOUNT = 4;

  void reset();
  void forgetRole();
  // The connection was lost, and the servers haven't told yet whether the team still stands.
  bool isAwaited() const;
  // Members in sight take their actors' values.
  void update();
  void initReq();
  // The window in a team, the finder outside one.
  void show();

  // ---- who is in it
  bool inTeam() const { return !_listMember.empty(); }
  bool isLeader() const;
  // True of the player himself too, while he has a team.
  bool isPlayerInTeam(std::int64_t id) const { return getMemberByPlayerID(id) != nullptr; }
  int getMemberCount() const { return static_cast<int>(_listMember.size()); }
  bool isFull() const { return getMemberCount() >= MAXMEMBERCOUNT; }
  // In the server's order. They last until the next snapshot: keep their ids.
  const std::vector<TeamMember>& getMembers() const { return _listMember; }
  const TeamMember* getMemberByPlayerID(std::int64_t id) const;
  int getTeamID() const { return nTeamID; }
  // How a member looked last; empty when nobody has told.
  PlayerAvatar getTeamAvatar(std::int64_t id) const;

  // ---- who waits for an answer, the newest last
  const std::vector<TeamRequest>& getApplicants() const { return _listApplicant; }
  const std::vector<TeamRequest>& getInviters() const { return _listInviter; }
  void removeApplicant(std::int64_t id);
  void removeInviter(std::int64_t id);
  void removeApplicants() { _listApplicant.clear(); }
  // An application has come since the window was last open.
  bool getIsNewMsg() const { return _bNewMsg; }
  void setNewMsg(bool isNew);

  // ---- requests
  // True, and the player is told, when the map forbids changes of the team.
  static bool checkTeamLimit();
  void reqCreateTeam() { _tryCreateTeam(); }
  void reqDisbandTeam();
  // Whether the invitation went out.
  bool reqInviteTeam(std::int64_t player);
  // Without any test: for the moment between asking for a team and getting it.
  void reqInviteTeamMsg(std::int64_t player);
  void ackAcceptInviteTeam(std::int64_t cbd, bool accept);
  void reqApplyTeam(std::int64_t leader);
  bool ackAcceptApplyTeam(std::int64_t cbd, bool accept);
  void reqTransferTeam(std::int64_t member);
  void reqExpelTeam(std::int64_t member);
  void reqApplyTeamLeader();
  // 1 agrees, 0 refuses.
  void reqRspApplyTeamLeader(std::int64_t cbd, int result);
  void reqQuitTeam();
  void reqTeamInfo(std::int64_t player);
  void reqGetNearbySinglePlayer();
  void reqGetNearbyTeam();
  bool reqCancelTeamFollow();

  void onCreateTeamAckG2C(const CreateTeamAckG2C& msg);
  void onAcceptInviteTeamReqG2C(const AcceptInviteTeamReqG2C& msg);
  void onInviteTeamAckG2C(const InviteTeamAckG2C&) {}
  void onDisbandTeamAckG2C(const DisbandTeamAckG2C& msg);
  void onTeamInfoSyncG2C(const TeamInfoSyncG2C& msg);
  void onAcceptApplyTeamReqG2C(const AcceptApplyTeamReqG2C& msg);
  void onApplyTeamAckG2C(const ApplyTeamAckG2C&) {}
  void onQuitTeamAckG2C(const QuitTeamAckG2C& msg);
  void onExpelTeamAckG2C(const ExpelTeamAckG2C& msg);
  void onTeamInfoAckG2C(const TeamInfoAckG2C& msg);
  void onPlayerSignInSyncG2C(const PlayerSignInSyncG2C& msg);
  void onPlayerSignOutSyncG2C(const PlayerSignOutSyncG2C& msg);
  void onAcceptInviteTeamResultAckM2C(const AcceptInviteTeamResultAckM2C&) {}
  void onApplyTeamLeaderNtfM2C(const ApplyTeamLeaderNtfM2C& msg);
  void onGetNearbySinglePlayerAckG2C(const GetNearbySinglePlayerAckG2C& msg);
  void onCancelTeamFollowNtfM2C(const CancelTeamFollowNtfM2C& msg);
  void onSyncPlayerMapNtfM2C(const SyncPlayerMapNtfM2C& msg);
  void onSynPlayerAvatarNtfG2C(const SynPlayerAvatarNtfG2C& msg);
  void onGetNearbyTeamAckG2C(const GetNearbyTeamAckG2C& msg);

  // ---- matching. Goals are of eTeamAutoOption, ranges of eTeamAutoLevel, the state of eAutoTeamState.
  int getAutoTeamState() const { return _autoTeamState; }
  bool isMatching() const { return _autoTeamState != eAutoTeamState::eTeamAutoNone; }
  // In the order chosen. A leader recruits for the first only.
  const std::vector<int>& getAutoTeamOptions() const { return _autoTeamOptions; }
  void setAutoTeamOptions(std::vector<int> goals) { _autoTeamOptions = std::move(goals); }
  bool getAutoTeamOption(int goal) const;
  void addAutoTeamOption(int goal);
  void removeAutoTeamOption(int goal) { std::erase(_autoTeamOptions, goal); }
  int getAutoTeamActivityID() const { return _autoTeamActivityID; }
  void setAutoTeamActivityID(int id) { _autoTeamActivityID = id; }
  int getAutoTeamEctypeEquipID() const { return _autoTeamEctypeEquipID; }
  void setAutoTeamEctypeEquipID(int id) { _autoTeamEctypeEquipID = id; }
  int getAutoTeamLevelRange() const { return _autoTeamLevelRange; }
  void setAutoTeamLevelRange(int range) { _autoTeamLevelRange = range; }
  // A goal with the dungeon or activity picked for it, 0 while there is none.
  TeamGoal getGoal(int goal) const;
  std::optional<TeamGoal> getFirstGoal() const;
  void setPick(const TeamGoal& goal);
  void resetAllAutoTeamInfo();
  int getTeamLeaderCountInQueue() const { return _msgAutoTeamInfo.teamnum(); }
  int getTeamMemberCountInQueue() const { return _msgAutoTeamInfo.playernum(); }

  // Starts recruiting or seeking, or cancels what runs. Forced, it recruits before the team's snapshot is
  // here.
  void releaseAutoTeam(bool force = false);
  // The team's screens, set to a goal unless matching runs.
  void showUI(std::optional<int> goal = std::nullopt, std::optional<int> value = std::nullopt);
  void showEctypeEquip(int id);

  struct OpenActivity {
    int ID, SORT;
  };
  // Those that can be a goal now; first those whose time slot is running.
  static std::vector<OpenActivity> getActivityListByTimeSpan();
  static bool checkActivityIsAvailable(int activity);
  static std::string getAutoTeamActivityTitle(std::optional<int> goal, int value);
  static std::optional<int> getOptionID(const AutoTeamSettings& settings);

  void reqAutoCreateTeam(const std::vector<TeamGoal>& goals, int range);
  void reqAutoJoinTeam(const std::vector<TeamGoal>& goals, int range);
  void reqAutoTeamCancel();
  void reqAutoJoinTeamByID(std::int64_t leader);
  void reqAutoTeamState();
  void reqAutoTeamInfo();

  void onAutoCreateTeamAckM2C(const AutoCreateTeamAckM2C& msg);
  void onAutoJoinTeamAckM2C(const AutoJoinTeamAckM2C& msg);
  void onAutoTeamStateAckG2C(const AutoTeamStateAckG2C& msg);
  void onAutoTeamInfoAckM2C(const AutoTeamInfoAckM2C& msg);
  void onAutoTeamCancelAckM2C(const AutoTeamCancelAckM2C& msg);
  void onAutoTeamInfoNtfM2C(const AutoTeamInfoNtfM2C& msg);
  void onOpenAutoTeamNtfG2C(const OpenAutoTeamNtfG2C& msg);
  void onAutoJionTeamSuccessAckM2C(const AutoJionTeamSuccessAckM2C& msg);
  void onGetAutoTeamCountAckM2C(const GetAutoTeamCountAckM2C& msg);

 private:
  bool _tryCreateTeam();
  void exitTeam();
  TeamMember* _findMember(std::int64_t id);
  bool _mirror(TeamMember& member);
  void _setOnline(std::int64_t id, bool online);

  void _recruit();
  void _seek();
  void _preset(const TeamGoal& goal);
  void _showPreset();
  void _setAutoTeamState(int state);

  double _awaitedUntil = 0;
};
extern template class Singleton<ZQTeam>;

}  // namespace zq
