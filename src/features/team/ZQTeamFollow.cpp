#include "team/ZQTeamFollow.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "mainscreen/uijoystick.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "skill/ZQAutoCombat.h"
#include "task/uitaskarea.h"
#include "team/ZQTeam.h"
#include "team/uiteam.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uimessageboxcountdown.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kGap = 0.5, kWorthANewPath = 1;
constexpr double kCallInterval = 10, kCallSeconds = 10, kFlightPatience = 3;

// A map's iTeamFollowType. To any other map members simply follow.
enum FollowType { Never = 0, AskFirst = 1 };

ZQSceneManager& scene() { return ZQSceneManager::Instance(); }

bool isLedBy(std::int64_t leader) {
  const ZQTeam& team = ZQTeam::Instance();
  return team.inTeam() && !team.isLeader() && team.nLeaderID == leader;
}

bool isHeldUp() {
  const ZQActorMain& role = player();
  return role.isPlayingFlySkill() || role.isSpecialMove() || role.getMoveType() == EMoveType::FastMove ||
         !role.canMove();
}

// A town, a task or a death may have stopped it since he began to follow.
void resumeFighting() {
  ZQAutoCombat& combat = ZQAutoCombat::Instance();
  if (!combat.isRunning() && !player().isDead() &&
      scene().getAutoType().value_or(EAutoType::Forbid) != EAutoType::Forbid)
    combat.start(ZQAutoCombat::EStartMode::TeamFollow);
}

void refreshButtons() {
  uitaskarea::Instance().refreshTeamFollow();
  uiteam::Instance().refreshTeamFollow();
}

}  // namespace

void ZQTeamFollow::start() {
  if (_isLeaderInHouse()) return notify("teamfollow_manor");
  const bool wasOn = std::exchange(bIsWork, true);
  // Taken for a fighter until the first step, he would lose auto-combat for good on a map that forbids it.
  _bIsFollowing = _mayFight = true;
  _lastFindPos.reset();
  _lastFlight.reset();
  _nLeftMapID = 0;
  player().cutPathFind();
  // Told twice, auto-combat would take its running for the player's own wish, and never end.
  ZQAutoCombat& combat = ZQAutoCombat::Instance();
  if (!wasOn || !combat.isRunning()) combat.start(ZQAutoCombat::EStartMode::TeamFollow);
  refreshButtons();
  uijoystick::Instance().SetShow(false);
  print("team follow starts");
}

void ZQTeamFollow::stop() {
  bIsWork = false;
  refreshButtons();
  if (scene().getSceneState() == ZQSceneManager::ESceneState::Game) uijoystick::Instance().SetShow(true);
  ZQAutoCombat::Instance().tryRecoverWhenTeamFollowStop();
  print("team follow stops");
}

void ZQTeamFollow::onLeaveMap() { _nLeftMapID = scene().iCurMapID; }

void ZQTeamFollow::forgetLeader() {
  const ZQActor* next = findActor(ZQTeam::Instance().nLeaderID);
  next ? _placeLeader(scene().iCurMapID, scene().iLineID, next->getPos()) : _placeLeader(0, 0, kUnknownPos);
  _nLeaderTargetID = 0;
  _lastFindPos.reset();
  _lastFlight.reset();
}

void ZQTeamFollow::_placeLeader(int map, int line, const ZQVector2& pos) {
  _nLeaderRefMapID = map;
  _nLeaderLineID = line;
  _vecLeaderPos = pos;
}

bool ZQTeamFollow::_isLeaderInHouse() const {
  return _nLeaderRefMapID == ZQManor::HouseMap || _nLeaderRefMapID == ZQManor::HouseDefendMap;
}

// ---- the steps

void ZQTeamFollow::update(double delta) {
  if (!bIsWork) return;
  const ZQTeam& team = ZQTeam::Instance();
  if (team.isAwaited()) return;
  if (!team.inTeam() || team.isLeader() || _isLeaderInHouse()) return stop();
  _fFollowTime += delta;
  if (_fFollowTime < _fFollowInterval) return;
  _fFollowTime -= _fFollowInterval;
  if (_nLeaderRefMapID != 0) _step();
}

void ZQTeamFollow::_step() {
  if (_nLeaderRefMapID != _nLeftMapID) _nLeftMapID = 0;
  const ZQActor* leader = findActor(ZQTeam::Instance().nLeaderID);
  _chooseMoveOrFight(leader);
  if (!_bIsFollowing) {
    // The fight leads him away: the way back to the leader is asked for anew.
    _lastFindPos.reset();
    if (_mayFight) resumeFighting();
    return;
  }
  if (!scene().bLoadFinished) return;
  // What holds him up may end his way, which is then asked for anew.
  if (isHeldUp()) return _lastFindPos.reset();
  const bool here = leader || (_nLeaderRefMapID == scene().iCurMapID && _nLeaderLineID == scene().iLineID);
  here ? _walk(leader) : _fly();
}

void ZQTeamFollow::_chooseMoveOrFight(const ZQActor* leader) {
  if (leader && (leader->getPos() - player().getPos()).length() > ZQConfig::Instance().fTeamFollowMoveDist)
    _nLeaderTargetID = 0;
  if (!leader || _nLeaderTargetID == 0)
    _bIsFollowing = true;
  else if (const ZQActor* target = findActor(_nLeaderTargetID))
    _bIsFollowing = !target->canBeAttacked();
}

void ZQTeamFollow::_fly() {
  const bool awaited = _lastFlight && _lastFlight->map == _nLeaderRefMapID &&
                       _lastFlight->line == _nLeaderLineID &&
                       playTime() < _lastFlight->time + kFlightPatience;
  // After a request that led nowhere he is still there, and later he may have come back by himself.
  const bool hasLeft = _nLeftMapID != 0 && _nLeftMapID != scene().iCurMapID;
  if (awaited || hasLeft || player().isJumping()) return;
  _lastFlight = {_nLeaderRefMapID, _nLeaderLineID, playTime()};
  _lastFindPos.reset();
  // A way that is still remembered would lead back here after the landing.
  player().cutPathFind();
  player().startFlyMapSkill(_nLeaderRefMapID);
}

void ZQTeamFollow::_walk(const ZQActor* leader) {
  const ZQVector2 here = player().getPos(), pos = leader ? leader->getPos() : _vecLeaderPos;
  if (_lastFindFrom && (here - *_lastFindFrom).length() > kGap) _lastFindFrom.reset();
  if (_lastFindPos) {
    const bool walks = player().isMoving(), onTheWay = player().getPathDestPos() == _aim,
               away = (here - _aim).length() > kWorthANewPath;
    // To a character or a herb, where he stays until the leader walks on.
    _hasLeft |= away && walks && !onTheWay;
    // Something has put him elsewhere. From one spot he tries only once: there may be no way.
    const bool strayed = away && !walks && !_hasLeft && !_lastFindFrom;
    if (!strayed && (pos - *_lastFindPos).length() <= (onTheWay ? 0 : kWorthANewPath)) return;
  }
  _lastFindPos = pos;
  _lastFindFrom = here;
  _hasLeft = false;
  _aim = leader ? pos - (pos - here).normalized() * kGap : pos;
  player().findPathToMap(scene().iCurMapID, _aim.fX, _aim.fY);
}

// ---- where the leader is

void ZQTeamFollow::onSynLeaderPositionNtfG2C(const SynLeaderPositionNtfG2C& msg) {
  _placeLeader(msg.refmapid(), msg.lineid(), {msg.posx(), msg.posy()});
}

void ZQTeamFollow::onSynLeaderTargetNtfG2C(const SynLeaderTargetNtfG2C& msg) {
  _nLeaderTargetID = msg.targetid().value();
}

void ZQTeamFollow::onSynJumpNtfG2C(const SynJumpNtfG2C& msg) {
  _placeLeader(msg.refmapid(), msg.lineid(), {msg.posx(), msg.posy()});
  const ZQCsvWorldMap* map = ZQCsvWorldMapManager::Instance().getDataByMapID(_nLeaderRefMapID);
  if (!map || _nLeaderRefMapID == scene().iCurMapID) return;
  if (map->iTeamFollowType == Never) {
    stop();
    notify("teamfollow_notice1");
  } else if (map->iTeamFollowType == AskFirst) {
    stop();
    ask(gameText("teamfollow_notice2"), [this, leader = ZQTeam::Instance().nLeaderID] {
      if (isLedBy(leader)) start();
    });
  }
}

void ZQTeamFollow::onTeamFollowPosNtfG2C(const TeamFollowPosNtfG2C& msg) {
  if (ZQActor* actor = findActor(msg.charid())) actor->tryMoveTo(msg.posx(), msg.posy());
}

// ---- the leader's call

bool ZQTeamFollow::reqCallTeamMember() {
  if (_lastSendTime && playTime() < *_lastSendTime) {
    notify("teamfollow_call_timelimit");
    return false;
  }
  if (!send(CallTeamMemberReqC2G())) return false;
  _lastSendTime = playTime() + kCallInterval;
  return true;
}

void ZQTeamFollow::reqFollowTeamLeader() {
  FollowTeamLeaderReqC2G req;
  req.set_mapid(_nLeaderRefMapID);
  send(req);
}

// The box says yes by itself and the player is then moved: only his own leader may do that.
void ZQTeamFollow::onCallTeamMemberNtfG2C(const CallTeamMemberNtfG2C& msg) {
  const std::int64_t leader = msg.leaderid().value();
  if (!isLedBy(leader)) return;
  _placeLeader(msg.mapid(), _nLeaderLineID, {msg.posx(), msg.posy()});
  _askToFollow(leader);
}

// A dungeon that the client runs would be lost with him gone: there the question waits for the player, also
// when it was put to him before.
void ZQTeamFollow::_askToFollow(std::int64_t leader) {
  const bool waits = ZQEctypeManager::Instance().isSingle();
  const auto answer = [this, leader, waits](int result) {
    const bool follow = result == UIConstants::Answer_OK;
    if (follow && !waits && ZQEctypeManager::Instance().isSingle()) return _askToFollow(leader);
    _answerCall(leader, follow);
  };
  const std::string question = gameText("teamfollow_call_content");
  if (waits) return uimessagebox::Instance().show(question, answer);
  uimessageboxcountdown::Instance().showContent(gameText("teamfollow_call_title"), question, kCallSeconds,
                                                answer, true);
}

void ZQTeamFollow::_answerCall(std::int64_t leader, bool follow) {
  if (!isLedBy(leader)) return;
  if (follow && ZQManor::Instance().isDrinking()) return notify("teamfollow_isdrinking");
  if (follow && ZQActivity::Instance().isExptransmiting()) return notify("teamfollow_isexptransmit");
  if (follow) player().cutPathFind();
  RspCallTeamMemberReqC2G answer;
  answer.set_leaderid(Int64(leader));
  answer.set_result(follow ? 1 : 0);
  send(answer);
  if (!follow) return;
  reqFollowTeamLeader();
  start();
}

void ZQTeamFollow::onRspCallTeamMemberNtfG2C(const RspCallTeamMemberNtfG2C& msg) {
  if (msg.result() == 0) notify("uiteam_callteamfollow_rejected", defuse(msg.answernick()));
}

}  // namespace zq
