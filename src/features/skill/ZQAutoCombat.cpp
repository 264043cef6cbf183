// When auto-combat runs, whom it fights and where it walks.
#include "skill/ZQAutoCombat.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "skill/ZQCsvAutoCombat.h"
#include "skill/uibattle.h"
#include "team/ZQTeamFollow.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {

template class Singleton<ZQAutoCombat>;

namespace {

// Distances: within the first, two points count as one place; the second, tighter one tells that a
// walk has reached its end.
constexpr double kSamePlace = 0.5, kArrived = 0.1;
// Seconds. A target may come back, and a skill that reaches it may have a long cool-down.
constexpr double kSetOff = 1, kGiveUp = 60;

ZQTeamFollow& follow() { return ZQTeamFollow::Instance(); }

bool within(const ZQVector2& a, const ZQVector2& b, double distance) {
  // Compares squares to spare the root; a point exactly at the distance is still within.
  return (a - b).lengthSqr() <= distance * distance;
}

bool isFoe(const ZQActor* actor) { return player().isEnemy(actor) && actor->canBeAttacked(); }
// A path counts as walking even without a Move event.
bool isWalking() { return CS_ActorMainIsFindingPath() || player().hasEvent(EEventType::Move); }

ZQActor* leadersTarget() { return findActor(follow().getLeaderTargetID()); }

void stopFollowing() {
  notify("teamfollow_stopbyautocombat");
  follow().stop();
}

}  // namespace

void ZQAutoCombat::reset() {
  // Who follows a leader fights again with him.
  if (_bRunning && !follow().isWork()) _interruptedOn = ZQSceneManager::Instance().getMapID();
  // Clears just the `AutoCombatState` part. `_interruptedOn`, set above, has to lie outside it to
  // last until `onMapChangeStart`.
  static_cast<AutoCombatState&>(*this) = {};
}

void ZQAutoCombat::excludeSkillIndex(int button, bool include) {
  if (include)
    _dicExcludeSkillIndex.erase(button);
  else
    _dicExcludeSkillIndex.insert(button);
}

void ZQAutoCombat::setTargetActorID(std::int64_t id) {
  _nTargetActorID = id;
  // The clock belonged to the earlier target; a new one starts without it.
  _fTooFarTime.reset();
}

void ZQAutoCombat::addAttackerID(std::int64_t id) {
  // A start forgets them anyway.
  if (_bRunning && std::ranges::find(_listAttackerID, id) == _listAttackerID.end())
    _listAttackerID.push_back(id);
}

void ZQAutoCombat::start(EStartMode mode) {
  if (mode == EStartMode::TeamFollow) {
    // Records what to return to when following ends: running before means start again, not running
    // means stop. It must precede the return for a running fight, which needs the record too.
    _eRecoverWhenTeamFollowStop =
        _bRunning ? ERecoverWhenTeamFollowStop::Start : ERecoverWhenTeamFollowStop::Stop;
    if (!_bRunning) notify("autocombat_startbyteamfollow");
  }
  if (_bRunning) return;
  if (mode != EStartMode::TeamFollow && follow().isWork()) stopFollowing();

  _bRunning = true;
  setSkillOrder(NormalAttackOrder);
  if (!_listAutoCombatCsv)
    _listAutoCombatCsv = ZQCsvAutoCombatManager::Instance().getDataListByProID(player().getProfession());
  _listAttackerID.clear();
  _refreshCenterPos();
  // The fight opens with whatever the player has selected; `_findTarget` replaces it if it can't
  // be fought.
  setTargetActorID(player().getSelectActorID());
  if (ZQEctypeManager::Instance().isRun())
    ZQEctypeManager::Instance().addStat(EEctypeConstants::STAT_PLAYER_NOAUTO, 1);
  announce();
}

void ZQAutoCombat::stop(EStopMode mode) {
  if (!_bRunning) return;
  // Cleared before the following is stopped, so that `tryRecoverWhenTeamFollowStop` finds nothing
  // to restore after a deliberate stop.
  _eRecoverWhenTeamFollowStop = ERecoverWhenTeamFollowStop::None;
  // While following, the button ends the following and returns before `_bRunning` is cleared.
  if (mode == EStopMode::Button && follow().isWork()) return stopFollowing();

  _bRunning = false;
  _iTaskMonsterCsvID = 0;
  _curPos = _curSeekPos = std::nullopt;
  _fIdleStartTime = _fIdleDuration = 0;
  if (CS_ActorMainIsFindingPath()) player().stopMove();
  forgetStep();
  announce();
}

// The player would take it up again, as if it were a goal of their own.
void ZQAutoCombat::forgetStep() {
  // Clears the stored path just when it leads to our own step; another destination is left to the
  // player.
  if (_vFindPathPos && player().getPathDestPos() == _vFindPathPos) player().clearPathInfo();
  _vFindPathPos.reset();
}

void ZQAutoCombat::announce() {
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::MainAutoPlay, player());
  uibattle::Instance().refreshAuto();
}

void ZQAutoCombat::tryRecoverWhenTeamFollowStop() {
  // Emptied before acting, so that one record is used once. With None, neither branch runs and
  // combat stays as it was.
  const auto recover = std::exchange(_eRecoverWhenTeamFollowStop, ERecoverWhenTeamFollowStop::None);
  if (recover == ERecoverWhenTeamFollowStop::Start) start();
  if (recover == ERecoverWhenTeamFollowStop::Stop) stop();
}

void ZQAutoCombat::update() {
  if (!_bRunning) return;
  ZQDrovNetwork::Instance().setKickOffStartTime();
  // Until the scene has loaded, the center stays with the player or the leader's target. It is set
  // once more in the update that sees loading finished, and that same update may go on to fight.
  if (_bArriving) {
    _refreshCenterPos();
    _bArriving = !ZQSceneManager::Instance().bLoadFinished;
  }
  ZQActorMain& main = player();
  // On his way to another map, a step of ours would take the place of the goal there.
  if (_bArriving || follow().isFollowing() || main.isDead() || main.isSpecialMove() ||
      main.hasEvent(EEventType::SpecialMove) || main.isClimbing() || main.isLeaving())
    return _fTooFarTime.reset();

  // The clock means that he stands still and can't reach the target. Once he can't move, or is
  // more than `kSamePlace` from where it started, that no longer holds.
  if (_fTooFarTime && (!main.canMove() || !within(main.getPos(), _tooFarPos, kSamePlace)))
    _fTooFarTime.reset();
  // InPlace passes no target and leaves the choice to `_autoSkill`; FlowPath picks one here and
  // follows the route when there is none. For a kind not named below, nothing happens.
  const std::optional<int> kind = ZQSceneManager::Instance().getAutoType();
  if (kind == EAutoType::Forbid) {
    stop();
  } else if (kind == EAutoType::InPlace) {
    if (_bShowLog && _eErrorCode != EErrorCode::None) print(formatText("errorCode : %d", _eErrorCode));
    // A walk that auto-combat didn't begin takes the center along. Its own walks must not, or the
    // center would drift with them.
    if (!isWalking())
      _eErrorCode = _autoSkill(nullptr);
    else if (!main.bFindPathByAutoCombat)
      _refreshCenterPos();
  } else if (kind == EAutoType::FlowPath) {
    // A walk begun for a skill is finished before another target is looked for.
    if (isWalking() && _eFindPathReason == EAutoFindPathReason::Skill) return;
    ZQActor* target = _findTarget();
    if (!target) return _autoPath();
    // A target met on the route ends that walk, so that the skill starts from a standstill.
    if (_eFindPathReason == EAutoFindPathReason::Path) {
      main.stopMove();
      _eFindPathReason = EAutoFindPathReason::None;
    }
    _eErrorCode = _autoSkill(target);
  }
}

void ZQAutoCombat::_refreshCenterPos() {
  // While following, the fight centers on the leader's target, or on the player if that isn't
  // found.
  const ZQActor* around = follow().isWork() ? leadersTarget() : nullptr;
  _autoCenterPos = (around ? *around : player()).getPos();
}

// A host may begin the walk later, or walk him to the nearest shore, on which he stands already.
bool ZQAutoCombat::isCutOff() const { return _fTooFarTime && playTime() - *_fTooFarTime >= kSetOff; }

// Keeps the present target while it can be fought and reached, and otherwise searches around the
// center. On the way it may also move the center or send the player back to it.
ZQActor* ZQAutoCombat::_findTarget() {
  const ZQActorMain& main = player();
  const ZQConfig& config = ZQConfig::Instance();
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  ZQActorManager& actors = ZQActorManager::Instance();
  const bool inPlace = scene.getAutoType() == EAutoType::InPlace;

  // Outside the circle, InPlace brings him back to the center, while other kinds bring the center
  // to him.
  const bool strayed = !within(main.getPos(), _autoCenterPos, config.fAutoCombatR);
  bool goBack = strayed && inPlace;
  if (strayed && !inPlace) _refreshCenterPos();

  ZQActor* target = follow().isWork() ? leadersTarget() : actors.findActorByID(_nTargetActorID);
  // `isFoe` has to come first, as the tests of height and distance read through `target`.
  const bool isLost = !isFoe(target) || std::abs(target->getPosY() - main.getPosY()) >= config.fAutoCombatH ||
                      (goBack && !within(target->getPos(), _autoCenterPos, config.fAutoCombatR));
  if (follow().isWork()) {
    // A follower fights the leader's target or none; no search is made for him.
    if (!isFoe(target)) target = nullptr;
  } else if (isLost || isCutOff()) {
    // His longer skills may reach it all the same. But he has a place to go back to, where others come.
    const bool isGivenUp = isLost || !inPlace ||
                           (playTime() - *_fTooFarTime >= kGiveUp && !scene.isMaterial() &&
                            !within(main.getPos(), _autoCenterPos, kSamePlace));
    // A target that is cut off but not given up stands in if the search finds no other. In place,
    // one out of reach for 10 seconds is still kept this way.
    ZQActor* const ifNoOther = isGivenUp ? nullptr : target;
    std::erase_if(_listAttackerID, [&](std::int64_t id) { return !actors.findActorByID(id); });
    // A task's monster goes before preferred type and attackers, which that search isn't given.
    target = _iTaskMonsterCsvID > 0 ? actors.findActorByAutoCombatWithTaskMonsterFilter(
                                          _autoCenterPos, config.fAutoCombatR, _iTaskMonsterCsvID)
                                    : actors.findActorByAutoCombat(_autoCenterPos, config.fAutoCombatR,
                                                                   _nPreferredTargetType, _listAttackerID);
    if (!target) target = ifNoOther;
    _nTargetActorID = target ? target->getID() : 0;
    if (!target && inPlace && !scene.isMaterial()) goBack = true;
    if (!target && !inPlace) _refreshCenterPos();
  }

  // Within `kSamePlace` of the center he counts as back, which spares him tiny walks.
  if (goBack && !within(main.getPos(), _autoCenterPos, kSamePlace))
    _findPathPos(_autoCenterPos, EAutoFindPathReason::Skill);
  return target;
}

// True just when a new walk has begun.
bool ZQAutoCombat::_findPathPos(const ZQVector2& pos, EAutoFindPathReason reason) {
  ZQActorMain& main = player();
  // Updates ask again and again, so a request for about the same place is ignored while he moves
  // or once he has arrived. If he stands still elsewhere, the walk is ordered anew.
  if (_vFindPathPos && within(pos, *_vFindPathPos, kSamePlace) &&
      (within(main.getPos(), *_vFindPathPos, kArrived) || main.isMoving()))
    return false;
  if (!main.findPathByAutoCombat(pos.fX, pos.fY)) return false;
  // Reason and goal are noted after the walk is accepted; a refused one leaves the earlier ones in
  // place.
  _eFindPathReason = reason;
  _vFindPathPos = pos;
  return true;
}

void ZQAutoCombat::_autoPath() {
  // After the player has steered by hand, the route rests for `fAutoCutPathDuration`.
  if (_fStopAutoPathTime && playTime() - *_fStopAutoPathTime < ZQConfig::Instance().fAutoCutPathDuration)
    return;
  _fStopAutoPathTime.reset();
  // If nothing is reported now, the last known goal stays in use.
  if (const auto reported = player().getNowSeekPos()) _curSeekPos = reported;
  // Being at the goal ends the matter only if `_curPos` is set, that is, once he has been sent on
  // the route before.
  if (!_curSeekPos || (_curPos && within(player().getPos(), *_curSeekPos, kSamePlace))) return;
  _curPos = _curSeekPos;
  _findPathPos(*_curPos, EAutoFindPathReason::Path);
}

void ZQAutoCombat::cut(int reason) {
  if (!_bRunning || ZQSceneManager::Instance().getAutoType() != EAutoType::FlowPath) return;
  // Other reasons don't pause the route; only the player's own steering does.
  if (reason != ECutAutoReason::MoveByJoyStick && reason != ECutAutoReason::MoveByClickScreen) return;
  _fStopAutoPathTime = playTime();
  // Forgotten so that `_findPathPos` won't take the same goal for a walk already under way when
  // the pause is over.
  _vFindPathPos.reset();
}

void ZQAutoCombat::onJoystickPointerUp() {
  // Where the player lets go of the joystick becomes the new place to fight.
  if (_bRunning) _refreshCenterPos();
}

void ZQAutoCombat::onJumpEnd(double heightChange) {
  // Uses the height at which `_findTarget` calls a target lost: after such a jump, the old center
  // would lie on another level.
  if (_bRunning && std::abs(heightChange) >= ZQConfig::Instance().fAutoCombatH) _refreshCenterPos();
}

void ZQAutoCombat::onEndClimb() {
  if (_bRunning) _refreshCenterPos();
}

void ZQAutoCombat::onMapChangeStart() {
  forgetStep();
  // Both are places on the map being left and would send him astray on the next.
  _curPos = _curSeekPos = std::nullopt;
  _fStopAutoPathTime.reset();
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  // Stopped before `isWork` is asked below, so that a fight which ran just for the following can
  // end too.
  if (scene.isAutoCloseFollow()) follow().stop();
  // The exchange spends the mark on this one change. Broken off on map 12, the fight resumes if
  // the map is 12 now; on map 13 it doesn't, and the mark is gone.
  _bResumed = std::exchange(_interruptedOn, std::nullopt) == scene.getMapID();
  if (scene.isAutoCombat() || _bResumed)
    start();
  else if (!follow().isWork())
    stop();
  // Read after starting or stopping, so that `update` waits for the scene only if combat goes on.
  _bArriving = _bRunning;
}

}  // namespace zq
