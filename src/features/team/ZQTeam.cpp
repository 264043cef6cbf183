/*
 * Asks the servers for changes of the team and turns their answers into the member list, the
 * waiting requests and the screens. Each snapshot rebuilds the list, and being in a team means
 * just that this list isn't empty. Between snapshots, _mirror copies the values of actors in sight
 * into it, and a few messages patch single members. Leaving, expulsion and disbanding all end in
 * exitTeam. The state is split over three base structs, so that reset, exitTeam and forgetRole can
 * each clear whole parts by assigning an empty one.
 */
#include "team/ZQTeam.h"

#include <algorithm>

#include "activity/uiwhitemapboss.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "chat/ZQChat.h"
#include "common/Text.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "host/Platform.h"
#include "login/ZQUserConfig.h"
#include "network/ZQDrovNetwork.h"
#include "relation/ZQFriend.h"
#include "relation/uicheckfriend.h"
#include "task/uitaskarea.h"
#include "team/ZQTeamFollow.h"
#include "team/uiteam.h"
#include "team/uiteamexpadd.h"
#include "team/uiteamfinder.h"
#include "team/uiteamnearby.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessageboxcountdown.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {

template class Singleton<ZQTeam>;

namespace {

constexpr int kNoTeamChanges = 2;  // a map's iJoinTeamLimit
constexpr double kVoteSeconds = 5, kListWait = 10;

template <class Request>
bool sendToTarget(std::int64_t target) {
  Request req;
  req.set_targetid(Int64(target));
  return send(req);
}

template <class Answer>
bool sendAnswer(std::int64_t cbd, auto result) {
  Answer answer;
  answer.set_cbd(Int64(cbd));
  answer.set_result(result);
  return send(answer);
}

// hp and hpmax stay at their default of 1 here; _mirror fills them once the member's actor is
// found.
TeamMember memberOf(const TeamMemberData& data) {
  return {.playerid = data.playerid().value(),
          .name = data.name(),
          .leaguename = data.leaguename(),
          .level = data.level(),
          .profession = data.profession(),
          .sex = data.sex(),
          .viplevel = data.viplevel(),
          .hasHonorinfo = data.has_honorinfo(),
          .honorid = data.honorinfo().honorid(),
          .honorequipid = data.honorinfo().honorequipid(),
          .online = data.online(),
          .csvmapid = data.csvmapid(),
          .headframe = data.headframe(),
          .headexpression = data.headexpression()};
}

void dropRequestOf(std::vector<TeamRequest>& requests, std::int64_t player) {
  std::erase_if(requests, [player](const TeamRequest& one) { return one.sourcemember.playerid == player; });
}

void vibrate() {
  if (ZQUserConfig::Instance().getTeamVibrate()) CS_PhoneVibrate("0;500");
}

std::string invitationText(const std::string& inviter, const AutoTeamSettings& settings) {
  std::vector<TeamGoal> goals = readGoals(settings);
  // Goals without a pick don't count: with dungeon 0 and bounty 1, the text names the bounty. With
  // nothing left it names only the inviter.
  std::erase_if(goals, [](const TeamGoal& goal) { return goal.value <= 0; });
  if (goals.empty()) return gameText("uiteam_beinvited", defuse(inviter));
  return gameText("uiteam_beinvited2", defuse(inviter),
                  ZQTeam::getAutoTeamActivityTitle(goals.back().option, goals.back().value));
}

void announceTeam() {
  uitaskarea::Instance().refreshTeam();
  ZQChat::Instance().refreshChannels();
  uiteamexpadd::Instance().refreshExpAdd();
  uiwhitemapboss::Instance().refreshTeam();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::TeamState);
}

}  // namespace

void ZQTeam::reset() {
  // nTeamID lies in OwnTeam and survives this, which lets isAwaited hold until a snapshot fills
  // the list or the time set below runs out. _bInitReq falls back to false, so the next initReq
  // asks again.
  static_cast<ToldTeam&>(*this) = {};
  _awaitedUntil = playTime() + kListWait;
  ZQTeamFollow::Instance().forgetLeader();
}

void ZQTeam::forgetRole() {
  static_cast<OwnTeam&>(*this) = {};
  static_cast<OwnMatching&>(*this) = {};
}

bool ZQTeam::isAwaited() const { return nTeamID != 0 && !inTeam() && playTime() < _awaitedUntil; }

void ZQTeam::initReq() {
  // The exchange sets the flag along with the test, so later calls do nothing until reset.
  if (!std::exchange(_bInitReq, true)) reqAutoTeamState();
}

void ZQTeam::update() {
  bool changed = false;
  // The operator |= doesn't short-circuit, so every member is mirrored even after one has changed.
  for (TeamMember& member : _listMember) changed |= _mirror(member);
  if (changed) ZQEventManager::Instance().postEasyEvent(ZQEventConstants::TeamInfo);
}

// Returns whether the member's values or his being in sight changed. Out of sight he keeps the
// values last copied, and only a new entry or a switch of sight counts.
bool ZQTeam::_mirror(TeamMember& member) {
  ZQActor* actor = findActor(member.playerid);
  const bool inSight = actor != nullptr;
  const auto [view, isNew] = dicMemberView.try_emplace(member.playerid, inSight);
  // A first entry is stored with inSight already, so the exchange sees no difference and isNew has
  // to report it. A known member who goes out of sight is reported by the exchange.
  bool changed = std::exchange(view->second, inSight) != inSight || isNew;
  if (!actor) return changed;

  const auto take = [&changed](int& field, int value) { changed |= std::exchange(field, value) != value; };
  take(member.hp, actor->getHP());
  take(member.hpmax, actor->getHPMax());
  take(member.level, actor->getLevel());
  if (const auto* player = asPlayer(actor)) {
    // An actor replaces its record and never writes into it, so the handle outlasts the actor unchanged.
    if (player->getPlayerAvatar())
      dicMemberAvatar.insert_or_assign(member.playerid, player->getPlayerAvatar());
    // Members whose snapshot carried no honor data keep the ids they came with.
    if (member.hasHonorinfo) {
      member.honorid = player->getHonorID();
      member.honorequipid = player->getHonorWeaponEffectID();
    }
  }
  return changed;
}

void ZQTeam::show() { inTeam() ? uiteam::Instance().SetShow(true) : uiteamfinder::Instance().show(); }

bool ZQTeam::isLeader() const { return inTeam() && nLeaderID == ZQActorMain::Instance().getID(); }

const TeamMember* ZQTeam::getMemberByPlayerID(std::int64_t id) const {
  const auto at = std::ranges::find(_listMember, id, &TeamMember::playerid);
  return at == _listMember.end() ? nullptr : &*at;
}

// The cast is sound because this method runs on a non-const object, whose _listMember isn't const
// either.
TeamMember* ZQTeam::_findMember(std::int64_t id) { return const_cast<TeamMember*>(getMemberByPlayerID(id)); }

PlayerAvatar ZQTeam::getTeamAvatar(std::int64_t id) const {
  const auto at = dicMemberAvatar.find(id);
  return at == dicMemberAvatar.end() ? PlayerAvatar(noRecord) : at->second;
}

void ZQTeam::removeApplicant(std::int64_t id) { dropRequestOf(_listApplicant, id); }
void ZQTeam::removeInviter(std::int64_t id) { dropRequestOf(_listInviter, id); }

void ZQTeam::setNewMsg(bool isNew) {
  // An open window needs no mark, so a new one is dropped; clearing works whether it is open or
  // not.
  if (isNew == _bNewMsg || (isNew && uiteam::Instance().IsShow())) return;
  _bNewMsg = isNew;
  uitaskarea::Instance().refreshTeamEffect();
}

void ZQTeam::exitTeam() {
  // The mark must go first: once OwnTeam is emptied, _bNewMsg is already false and setNewMsg would
  // return without refreshing the effect.
  setNewMsg(false);
  reset();
  // Setting nTeamID to 0 also ends the wait that reset has just begun, so isAwaited is false after
  // leaving. The matching choices stay.
  static_cast<OwnTeam&>(*this) = {};
  uiteam::Instance().SetShow(false);
  announceTeam();
}

// ---- requests

bool ZQTeam::checkTeamLimit() {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  // Without a map nothing is forbidden.
  const bool limited = map && map->iJoinTeamLimit == kNoTeamChanges;
  if (limited) notify("team_jointeamlimit2");
  return limited;
}

bool ZQTeam::_tryCreateTeam() {
  if (inTeam() || checkTeamLimit()) return false;
  send(CreateTeamReqC2G());
  return true;
}

void ZQTeam::reqDisbandTeam() {
  if (isLeader() && !checkTeamLimit()) send(DisbandTeamReqC2G());
}

bool ZQTeam::reqInviteTeam(std::int64_t player) {
  if (checkTeamLimit()) return false;
  if (isFull() || !isLeader()) {
    // Full is told first: in a team of four, a member who isn't its leader hears that it is full.
    notify(isFull() ? "uiteam_invite_full" : "uiteam_invite_notleader");
    return false;
  }
  return sendToTarget<InviteTeamReqC2G>(player);
}

void ZQTeam::reqInviteTeamMsg(std::int64_t player) { sendToTarget<InviteTeamReqC2G>(player); }

void ZQTeam::ackAcceptInviteTeam(std::int64_t cbd, bool accept) {
  if (!inTeam()) sendAnswer<AcceptInviteTeamAckC2G>(cbd, accept);
}

void ZQTeam::reqApplyTeam(std::int64_t leader) {
  if (!inTeam()) sendToTarget<ApplyTeamReqC2G>(leader);
}

bool ZQTeam::ackAcceptApplyTeam(std::int64_t cbd, bool accept) {
  // Someone who isn't the leader sends nothing and gets true; false comes only from the send.
  return !isLeader() || sendAnswer<AcceptApplyTeamAckC2G>(cbd, accept);
}

void ZQTeam::reqTransferTeam(std::int64_t member) {
  if (checkTeamLimit() || !isLeader()) return;
  TransferTeamReqC2G req;
  req.set_team_leader_id(Int64(member));
  send(req);
}

void ZQTeam::reqExpelTeam(std::int64_t member) {
  if (checkTeamLimit() || !isLeader()) return;
  ExpelTeamReqC2G req;
  req.set_target_player_id(Int64(member));
  send(req);
}

void ZQTeam::reqApplyTeamLeader() {
  if (!checkTeamLimit() && inTeam() && !isLeader()) send(ApplyTeamLeaderReqC2M());
}

void ZQTeam::reqRspApplyTeamLeader(std::int64_t cbd, int result) {
  sendAnswer<RspApplyTeamLeaderReqC2M>(cbd, result);
}

void ZQTeam::reqQuitTeam() {
  if (!checkTeamLimit()) send(QuitTeamReqC2G());
}

void ZQTeam::reqTeamInfo(std::int64_t player) { sendToTarget<TeamInfoReqC2G>(player); }
void ZQTeam::reqGetNearbySinglePlayer() { send(GetNearbySinglePlayerReqC2G()); }
void ZQTeam::reqGetNearbyTeam() { send(GetNearbyTeamReqC2G()); }
bool ZQTeam::reqCancelTeamFollow() { return send(CancelTeamFollowReqC2M()); }

// ---- what the servers say

void ZQTeam::onTeamInfoSyncG2C(const TeamInfoSyncG2C& msg) {
  // Taken before nTeamID and the list change, as both tests read them. It is false for a team that
  // returns within the wait after a lost connection, so the window doesn't pop up then.
  const bool hadNone = !inTeam() && !isAwaited();
  nTeamID = msg.teamid();
  // His place may be told just before the first snapshot: only an earlier leader's is dropped.
  const std::int64_t before = std::exchange(nLeaderID, msg.headerid().value());
  if (before != 0 && before != nLeaderID) ZQTeamFollow::Instance().forgetLeader();
  _listMember.clear();
  // With the views emptied each member counts as new, so update below posts TeamInfo for any
  // snapshot that has members.
  dicMemberView.clear();
  for (const TeamMemberData& data : msg.members()) {
    _listMember.push_back(memberOf(data));
    // An applicant who has become a member no longer waits for an answer.
    removeApplicant(_listMember.back().playerid);
  }
  // Comes before the screens are drawn, since the rebuilt records hold hp 1 of 1 until an actor in
  // sight corrects them.
  update();
  if (inTeam() && !isLeader()) _autoTeamState = eAutoTeamState::eTeamAutoNone;

  uiteam::Instance().refresh();
  if (hadNone && nTeamID != 0 && inTeam() && !isLeader()) uiteam::Instance().SetShow(true);
  announceTeam();
}

void ZQTeam::onCreateTeamAckG2C(const CreateTeamAckG2C& msg) {
  if (!msg.result()) return;
  // The exchange uses up the dungeon, so a later team doesn't recruit for it again. None and 0
  // both take the other branch, where the chosen goals are cut to the first.
  if (const int dungeon = std::exchange(_autoEquipID, std::nullopt).value_or(0)) {
    resetAllAutoTeamInfo();
    _preset({eTeamAutoOption::eTeamAutoDragon, dungeon});
    _autoTeamLevelRange = eTeamAutoLevel::eTeamAutoLevelTwo;
    releaseAutoTeam(true);
  } else if (!_autoTeamOptions.empty()) {
    _autoTeamOptions.resize(1);
  }
  ZQUserConfig::Instance().setTeamAutoAccept(true);
  _autoTeamState = eAutoTeamState::eTeamAutoNone;

  // An open team window is only redrawn; otherwise the finder, if open, gives way to it. With
  // neither open, no window is raised and just the nearby list closes.
  if (uiteam::Instance().IsShow()) return uiteam::Instance().refresh();
  if (uiteamfinder::Instance().IsShow()) {
    uiteam::Instance().SetShow(true);
    uiteamfinder::Instance().SetShow(false);
  }
  uiteamnearby::Instance().SetShow(false);
}

void ZQTeam::onAcceptInviteTeamReqG2C(const AcceptInviteTeamReqG2C& msg) {
  const TeamRequest invitation{msg.cbd().value(), memberOf(msg.sourcemember())};
  const TeamMember& inviter = invitation.sourcemember;
  // An invitation from someone on the black list ends here, without an answer, an entry or a
  // question.
  if (ZQFriend::Instance().isBlackList(inviter.playerid)) return;
  vibrate();
  // Each inviter has one entry: the newer token replaces the older.
  removeInviter(inviter.playerid);
  _listInviter.push_back(invitation);
  uiteam::Instance().refreshApply();
  // The closure takes the token by value, since the local invitation is gone when the player
  // answers. ackAcceptInviteTeam sends nothing if he has joined a team meanwhile.
  ask(invitationText(inviter.name, msg.teamsetting()),
      [this, cbd = invitation.cbd] { ackAcceptInviteTeam(cbd, true); });
}

void ZQTeam::onAcceptApplyTeamReqG2C(const AcceptApplyTeamReqG2C& msg) {
  const TeamRequest application{msg.cbd().value(), memberOf(msg.sourcemember())};
  // Done before an automatic acceptance too, so that no older entry of his stays listed.
  removeApplicant(application.sourcemember.playerid);
  if (ZQUserConfig::Instance().getTeamAutoAccept()) return void(ackAcceptApplyTeam(application.cbd, true));
  _listApplicant.push_back(application);
  uiteam::Instance().refreshApply();
  vibrate();
  setNewMsg(true);
}

void ZQTeam::onApplyTeamLeaderNtfM2C(const ApplyTeamLeaderNtfM2C& msg) {
  const std::int64_t cbd = msg.cbd().value();
  const TeamMember* applicant = getMemberByPlayerID(msg.playerid().value());
  // Someone who isn't in the list is refused at once, and the player isn't asked.
  if (!applicant) return reqRspApplyTeamLeader(cbd, 0);
  // Every answer but Answer_OK sends a refusal.
  uimessageboxcountdown::Instance().showContent(
      gameText("uiteam_member_applyleader_title"),
      gameText("uiteam_member_applyleader_content", defuse(applicant->name)), kVoteSeconds,
      [this, cbd](int answer) { reqRspApplyTeamLeader(cbd, answer == UIConstants::Answer_OK ? 1 : 0); },
      false);
}

void ZQTeam::onQuitTeamAckG2C(const QuitTeamAckG2C& msg) {
  if (msg.result()) exitTeam();
}

// It is the one expelled who gets this; the leader gets a snapshot.
void ZQTeam::onExpelTeamAckG2C(const ExpelTeamAckG2C& msg) {
  if (msg.result()) exitTeam();
}

void ZQTeam::onDisbandTeamAckG2C(const DisbandTeamAckG2C& msg) {
  if (msg.result()) exitTeam();
}

void ZQTeam::onTeamInfoAckG2C(const TeamInfoAckG2C& msg) {
  uicheckfriend::Instance().refreshTeamInfo(msg.teamnum(), msg.targetid().value());
}

void ZQTeam::_setOnline(std::int64_t id, bool online) {
  if (TeamMember* member = _findMember(id)) member->online = online;
  uitaskarea::Instance().refreshTeam();
}

void ZQTeam::onPlayerSignInSyncG2C(const PlayerSignInSyncG2C& msg) {
  _setOnline(msg.playerid().value(), true);
}

void ZQTeam::onPlayerSignOutSyncG2C(const PlayerSignOutSyncG2C& msg) {
  _setOnline(msg.playerid().value(), false);
  // Another member's sign-out leaves the following alone; only the leader's ends it.
  if (msg.playerid().value() == nLeaderID) ZQTeamFollow::Instance().stop();
}

void ZQTeam::onGetNearbySinglePlayerAckG2C(const GetNearbySinglePlayerAckG2C& msg) {
  msgGetNearbySinglePlayer = msg;
  uiteam::Instance().refreshAddfriends();
}

void ZQTeam::onGetNearbyTeamAckG2C(const GetNearbyTeamAckG2C& msg) {
  msgGetNearbyTeam = msg;
  uiteamnearby::Instance().refresh();
}

void ZQTeam::onCancelTeamFollowNtfM2C(const CancelTeamFollowNtfM2C&) { ZQTeamFollow::Instance().stop(); }

void ZQTeam::onSyncPlayerMapNtfM2C(const SyncPlayerMapNtfM2C& msg) {
  TeamMember* member = _findMember(msg.playerid().value());
  if (!member) return;
  member->csvmapid = msg.csvmapid();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::TeamInfo);
}

void ZQTeam::onSynPlayerAvatarNtfG2C(const SynPlayerAvatarNtfG2C& msg) {
  // Entries replace earlier ones and are kept even for ids outside _listMember; getTeamAvatar
  // finds them by id alone.
  for (const TeamMemberAvatar& entry : msg.avatarinfo())
    dicMemberAvatar.insert_or_assign(entry.memberid().value(), entry.avatarinfo());
  uiteam::Instance().refreshTeam();
}

}  // namespace zq
