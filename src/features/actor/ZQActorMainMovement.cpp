// What the server hears of the player's movement, and what the host reports of it.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "arena/ZQArena.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/uiectypefailed.h"
#include "host/Scene.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/gameworld_protocol.h"
#include "skill/ZQAutoCombat.h"
#include "skill/uideadwarning.h"
#include "skill/uirevive.h"
#include "task/ZQTask.h"
#include "team/ZQTeamFollow.h"
#include "ui/uinotification.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"
#include "world/ZQVoxelManager.h"

namespace zq {
namespace {
constexpr double kCorrectionTime = 0.2;
// How far the next path point may lie from the last reported one before it is sent ahead of the
// regular interval.
constexpr double kCorrectionDistance = 1.7;
constexpr double kPKRange = 15;

bool contains(const std::vector<int>& ids, int id) {
  return std::find(ids.begin(), ids.end(), id) != ids.end();
}
}  // namespace

// The time for one world unit, a little less.
double ZQActorMain::getSyncMoveInterval() const {
  const double speed = getMoveSpeed();
  // Speed 249 gives 100 / 249 - 0.02, about 0.38; speed 500 would give 0.18 and is raised to 0.2.
  // A speed of 0 is kept out of the division.
  return speed > 0 ? std::max(kCorrectionTime, 100 / speed - 0.02) : kCorrectionTime;
}

void ZQActorMain::syncRoleMove() {
  // The end of a dash came with the server's own message.
  if (_bIsMoving) _bNeedSendSyncMsg = getMoveType() != EMoveType::FastMove;
  // When he stands still the flag keeps its last value, so one who has just stopped still gets as
  // far as onEndMove() below. reqMoveEnd() clears it once the end is sent.
  if (!_bNeedSendSyncMsg) return;
  const double now = playTime();
  const double passed = now - _fLastSendSyncMoveTime;
  _vecCurSyncPos = CS_GetRoleNextPathPoint();
  if (_vecLastSyncPos) {
    // The flag outlives the frame: a turn noticed 0.1 after the last message is sent once more
    // than 0.2 have passed.
    if ((*_vecCurSyncPos - *_vecLastSyncPos).length() > kCorrectionDistance) _bNeedModifyError = true;
    if (_bNeedModifyError && passed > kCorrectionTime) {
      _fLastSendSyncMoveTime = now;
      _bNeedModifyError = false;
      return reqMoveTarget();
    }
    // On a climb each new point goes out at once. As the time is now set to this moment, the
    // interval test below returns and nothing is sent twice.
    if (isClimbing() && _vecCurSyncPos != _vecLastSyncPos) {
      _fLastSendSyncMoveTime = now;
      reqMoveTarget();
    }
  }
  if (now - _fLastSendSyncMoveTime <= getSyncMoveInterval() ||
      (isClimbing() && _vecCurSyncPos == _vecLastSyncPos))
    return;
  _fLastSendSyncMoveTime = now;
  _bIsMoving ? reqMoveTarget() : onEndMove();
}

void ZQActorMain::reqMoveTarget() {
  if (!_vecCurSyncPos) return;
  CharMoveTargetReqC2G req;
  req.set_tarposx(_vecCurSyncPos->fX);
  req.set_tarposy(_vecCurSyncPos->fY);
  const int map = ZQSceneManager::Instance().getMapID();
  if (map != _iSyncServerMapID) req.set_mapid(map);
  send(req);
  // Later points are measured against this one. The zero below lets the next reqMoveEnd() skip its
  // wait, so a stop right after a step is told at once.
  _vecLastSyncPos = _vecCurSyncPos;
  _fLastSendEndMoveTime = 0;
  ZQDrovNetwork::Instance().setKickOffStartTime();
}

void ZQActorMain::onEndMove() {
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::MainAutoPlay, *this);
  reqMoveEnd();
}

void ZQActorMain::reqMoveEnd() {
  if (isSingleMode() || ZQArena::Instance().isRunning() || !CS_IsFloorLoaded()) return;
  const double now = playTime();
  // An end too soon after the last is put off, not dropped: update() calls again while the flag is
  // set.
  if (_fLastSendEndMoveTime > 0 && now - _fLastSendEndMoveTime < getSyncMoveInterval()) {
    _bTryReqMoveEnd = true;
    return;
  }
  // Returns without touching _bTryReqMoveEnd, so an end that was waiting goes on waiting until the
  // special move is over.
  if (isSpecialMove() || hasEvent(EEventType::SpecialMove) || isFlyPos) return;
  _bTryReqMoveEnd = false;
  // The message tells where he stands now, so cached values go before direction and position are
  // read.
  dropCache();
  const double angle = getDir().getAngle();
  CharMoveEndReqC2G req;
  // Turns negative angles into positive ones: -90 becomes 270.
  req.set_dir(angle < 0 ? angle + 360 : angle);
  req.set_posx(getPos().fX);
  req.set_posy(getPos().fY);
  const int map = ZQSceneManager::Instance().getMapID();
  if (map != _iSyncServerMapID) req.set_mapid(map);
  send(req);
  _fLastSendEndMoveTime = now;
  _bNeedSendSyncMsg = false;
}

void ZQActorMain::onJumpEvent(bool started, int type, double heightChange) {
  if (ZQEctypeManager::Instance().isSingle()) return;
  if (started) {
    JumpReqC2G req;
    req.set_jumptype(type);
    send(req);
    return;
  }
  // The host tells of it before the frame in which positions are read anew.
  dropCache();
  JumpLandReqC2G req;
  req.set_posx(getPos().fX);
  req.set_posy(getPos().fY);
  send(req);
  // The landing is sent first, then the end of the move. After that the way to a goal, if there is
  // one, is searched anew from here.
  onEndMove();
  restorePathFind();
  ZQAutoCombat::Instance().onJumpEnd(heightChange);
}

void ZQActorMain::onCarrierEvent(bool boarding, int carrier, int dock) {
  if (boarding) {
    OnboardVehicleC2G req;
    req.set_vehicleid(carrier);
    req.set_dockid(dock);
    send(req);
    return;
  }
  // Leaving reports a position and boarding doesn't, so the cache matters just here.
  dropCache();
  UnboardVehicleC2G req;
  req.set_vehicleid(carrier);
  req.set_dockid(dock);
  req.set_posx(getPos().fX);
  req.set_posy(getPos().fY);
  send(req);
}

void ZQActorMain::onSpecialMoveEvent(int type) {
  if (type == ESpecialMoveType::Fly) restorePathFind();
  ZQTask::Instance().setBusy(false);
}

void ZQActorMain::onDropToBottom(int channel) {
  if (ZQVoxelManager::Instance().isChannelOpen(channel)) return;
  DropToBottomNtfC2G ntf;
  ntf.set_channelid(channel);
  send(ntf);
}

void ZQActorMain::onEndClimb() {
  ZQAutoCombat::Instance().onEndClimb();
  ZQTeamFollow::Instance().onEndClimb();
}

void ZQActorMain::onStartDead() {
  // Told late, it finds a player who has risen again.
  if (!isDead()) return;
  if (ZQEctypeManager::Instance().isSingle()) {
    if (ZQEctypeManager::Instance().onActorMainDead()) uiectypefailed::Instance().SetShow(true);
    return;
  }
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  // A map without a table row shows the window too.
  if ((!map || map->bShowReviveUI) && !ZQArena::Instance().isRunning()) uirevive::Instance().SetShow(true);
}

void ZQActorMain::tipSafeRegion() {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  // Standing still leaves the state as it was; a change shows on a later call while he moves.
  if (!map || !isMoving() || (map->listISafeList1.empty() && map->listISafeList2.empty())) return;
  const auto inside = [this](double x, double y, double radius) {
    return (getPos() - ZQVector2{x, y}).length() < radius;
  };
  // Where the two circles overlap, the first one wins.
  const std::vector<int>* factions = inside(map->fSafex1, map->fSafey1, map->iSafer1)   ? &map->listISafeList1
                                     : inside(map->fSafex2, map->fSafey2, map->iSafer2) ? &map->listISafeList2
                                                                                        : nullptr;
  const int before = std::exchange(_eSafeRegionState, !factions ? ESafeRegionState::NoneRegion
                                                      : contains(*factions, getFactionID())
                                                          ? ESafeRegionState::StayInSafeRegion
                                                          : ESafeRegionState::StayInEnemyRegion);
  // Going from his own region straight into an enemy one tells of the enemy one alone, and leaving
  // an enemy one for open ground tells nothing.
  if (before == _eSafeRegionState || before == ESafeRegionState::None) return;
  if (_eSafeRegionState == ESafeRegionState::StayInSafeRegion)
    uinotification::Instance().addText(gameText("SafeRegionTip_EnterSafeRegion"));
  else if (_eSafeRegionState == ESafeRegionState::StayInEnemyRegion)
    uinotification::Instance().addText(gameText("SafeRegionTip_EnterEnemyRegion"));
  else if (before == ESafeRegionState::StayInSafeRegion)
    uinotification::Instance().addText(gameText("SafeRegionTip_ExitSafeRegion"));
}

std::vector<ZQActor*> ZQActorMain::getPKList() const {
  if (ZQSceneManager::Instance().getPKType() == EPKType::Green) return {};
  return ZQActorManager::Instance().findActorsByRange(*this, getPos(), kPKRange, true);
}

void ZQActorMain::checkDeadWarning() {
  // With a threshold of 0.3 and a maximum of 1000, 299 warns and 300 doesn't. A maximum of 0 gives
  // no warning. As this runs on each frame, the window is touched just when the answer changes.
  const bool low = getHPMax() > 0 && getHP() < getHPMax() * ZQConfig::Instance().fDeadWarningHP;
  if (uideadwarning::Instance().IsShow() != low) uideadwarning::Instance().SetShow(low);
}

}  // namespace zq
