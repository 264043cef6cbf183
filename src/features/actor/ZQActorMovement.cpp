// Where an actor is, how it moves, and whether it may.
#include <numbers>

#include "actor/ZQActor.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQAvatar.h"
#include "actor/ZQCsvBalloon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "ectype/ZQEctypeManager.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/player_protocol.h"
#include "skill/ActorBuff.h"
#include "skill/ActorSkill.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQCutEventManager.h"
#include "skill/ZQSkillManager.h"
#include "ui/uinotification.h"
#include "world/ZQCsvWorldMap.h"
#include "skill/ZQPlayerSkill.h"
#include "world/ZQSceneManager.h"

namespace {

constexpr double kHostSpeed = 0.01;
constexpr const char* kHitDown = "hit_down";
constexpr const char* kHitDownIdle = "hit_down_idle";

void dress(HostSpecialMove& move, int balloon) {
  const auto* row = ZQCsvBalloonManager::Instance().getDataByID(balloon);
  if (!row) return;
  move.actorAction = row->strActorAction;
  move.mountModel = row->strMountModel;
  move.mountAction = row->strMountAction;
  move.mountPoint = row->strMountPoint;
  move.mountEffect = row->iMountEffect;
  move.mountLandEffect = row->iMountLandEffect;
}

}  // namespace

const ZQVector2& ZQActor::getCachedPos() const {
  if (!std::exchange(_posCached, true)) _pos = _host->GetPos();
  return _pos;
}

const ZQVector2& ZQActor::getCachedDir() const {
  if (!std::exchange(_dirCached, true)) _dir = _host->GetDir();
  return _dir;
}

void ZQActor::syncPos(const ZQVector2& pos, bool immediately) {
  _pos = pos;
  ZQActorManager::Instance().onMoved();
  if (immediately)
    _host->SetPosImmediately(pos.fX, pos.fY);
  else
    _host->SetPos(pos.fX, pos.fY);
}

void ZQActor::setDir(double angle, bool) { setDirVec(ZQVector2{1, 0}.rotate(angle * ZQConstants::PI / 180)); }

void ZQActor::setDirVec(const ZQVector2& direction) {
  _dir = direction.normalized();
  _host->SetDir(_dir.fX, _dir.fY);
}

void ZQActor::syncLookAt(const ZQVector2& point) {
  // A cast that follows in the same frame goes by the new facing, however slowly the host turns.
  if (const ZQVector2 way = point - getCachedPos(); way != ZQVector2{}) {
    _dir = way.normalized();
    _dirCached = true;
  }
  _host->SetLookAt(point.fX, point.fY);
}

void ZQActor::setScale(double scale) {
  _scale = scale;
  _host->SetScale(scale);
}

void ZQActor::setMoveSpeed(double speed) {
  const ZQActorMain& main = ZQActorMain::Instance();
  const bool mine = _ownerID != 0 && _ownerID == main.getID();
  setAttr(ECharAttr::CharAttr_MoveSpeed, mine ? main.getMoveSpeed() : speed);
  syncMoveSpeed(speed);
}

void ZQActor::syncMoveSpeed(double speed) {
  _fHostSpeed = speed;
  const ZQActorMain& main = ZQActorMain::Instance();
  if (_ownerID != 0 && _ownerID == main.getID()) speed = main.getMoveSpeed();
  _host->SetMoveSpeed(speed * kHostSpeed);
}

void ZQActor::pushNormalMoveEvent(double x, double y) {
  _walk = {{x, y}, std::nullopt};
  _host->PushNormalMoveEvent(x, y);
}

void ZQActor::pushDirMoveEvent(double x, double y, double dirX, double dirY) {
  _walk = {{x, y}, ZQVector2{dirX, dirY}};
  _host->PushDirMoveEvent(x, y, dirX, dirY);
}

void ZQActor::walkOn() {
  if (!_walk) return;
  const auto [to, facing] = *_walk;
  facing ? pushDirMoveEvent(to.fX, to.fY, facing->fX, facing->fY) : pushNormalMoveEvent(to.fX, to.fY);
}

void ZQActor::pushFastMoveEvent(int skill, double x, double y, double speed) {
  ZQSkillManager::Instance().refreshCSSkillCsv(*this, EEventType::Move, skill);
  _host->PushFastMoveEvent(skill, x, y, speed);
}

bool ZQActor::tryMoveTo(double x, double y) {
  // In a client-run dungeon only companions and monsters that may slip find their way around a corner.
  const bool around = !ZQEctypeManager::Instance().isSingle() || isPartner() || isPet() || canSlipFloor();
  const ZQVector2 wanted{x, y};
  const WalkableAnswer way =
      around ? CS_TryGetWalkablePos(getCachedPos(), wanted) : CS_TryGetWalkableLine(getCachedPos(), wanted);
  if (way.found) pushNormalMoveEvent(way.pos.fX, way.pos.fY);
  return way.found;
}

void ZQActor::pushSpecialMove(int type, double x, double y, double speed, double height, double last) {
  HostSpecialMove move{type, {x, y}, speed, height, last};
  if (type > 0) dress(move, type);
  _host->CS_PushSpecialMoveEvent(move);
}

void ZQActor::balloonBack(int kind) {
  HostSpecialMove balloon;
  dress(balloon, ESpecialMoveType::Balloon);
  _host->CS_PushBalloonBack(kind, balloon);
}

void ZQActor::jump() {
  if (canJump()) _host->CS_Jump();
}

void ZQActor::hitFly(double distance) {
  _hitFly = true;
  _host->HitFly(distance);
  playAnimation(kHitDown, EAnimationPriority::Highest, EWrapMode::Once);
  playAnimation(kHitDownIdle, EAnimationPriority::Higher, EWrapMode::Loop);
}

void ZQActor::raiseObject(int object) {
  if (_host->CS_RaiseObject(object)) _raisedObject = object;
}

void ZQActor::putDownObject(double x, double y) {
  if (_host->CS_PutDownObject(x, y)) _raisedObject = 0;
}

void ZQActor::tryRaiseObject(std::optional<int> object) {
  if (!object) return;
  if (ZQGameClient::Instance().isSingleMode()) return raiseObject(*object);
  LiftMovableObjC2G req;
  req.set_objid(*object);
  ZQDrovNetwork::Instance().send(req);
}

void ZQActor::tryPutDownObject(std::optional<double> x, std::optional<double> y) {
  if (!x || !y) return;
  if (ZQGameClient::Instance().isSingleMode()) return putDownObject(*x, *y);
  PutMovableObjC2G req;
  req.set_posx(*x);
  req.set_posy(*y);
  ZQDrovNetwork::Instance().send(req);
}

void ZQActor::setModelFile(const std::string& model, bool force) {
  if (!model.empty()) _avatar->changeModel(model, force);
}

void ZQActor::setBornAnim(const std::string& name) {
  if (!name.empty()) _host->SetBornAnim(name);
}

bool ZQActor::canMove(int* reason) const {
  int why = ECanntMoveReason::None;
  if (!_dead && _skill->isExistForbidBehaviour(EForbidBehaviourType::Move))
    why = ECanntMoveReason::Skill;
  else if (!_dead && (isExistEffect(EStatusEffectType::Fixed) || isExistEffect(EStatusEffectType::Dizzy) ||
                      isExistEffect(EStatusEffectType::KnockDown)))
    why = ECanntMoveReason::Buff;
  if (reason) *reason = why;
  return !_dead && why == ECanntMoveReason::None && !_host->IsHitFly();
}

bool ZQActor::canJump() const {
  return !_skill->isExistForbidBehaviour(EForbidBehaviourType::Jump) &&
         !isExistEffect(EStatusEffectType::Fixed) && !isExistEffect(EStatusEffectType::Dizzy) &&
         !isExistEffect(EStatusEffectType::KnockDown) && getMoveType() != EMoveType::FastMove;
}

bool ZQActor::canDoSkill(const ZQCsvSkill* skill) const {
  if (isExistEffect(EStatusEffectType::Dizzy) || isExistEffect(EStatusEffectType::KnockDown)) return false;
  if (_host->IsOnCarrier()) {
    if (isMain() && !ZQPlayerSkill::Instance().isCastingAutomatically()) uinotification::Instance().addText(gameText("ForbidSkill_OnCarrier"));
    return false;
  }
  if (_host->IsForbidSkill() || _host->IsHitFly() || _raisedObject != 0) return false;
  if (!skill) return true;
  if (!skill->bCanCastWhenJump && isJumping()) return false;
  if (skill->iSkillID == SkillConst::CollectionSkillID) return true;
  return skill->bNormalAttack ? !_skill->isExistForbidBehaviour(EForbidBehaviourType::NormalAttack) &&
                                    !isExistEffect(EStatusEffectType::ForbidNormalAttack)
                              : !_skill->isExistForbidBehaviour(EForbidBehaviourType::SkillAttack) &&
                                    !isExistEffect(EStatusEffectType::ForbidSkillAttack);
}

bool ZQActor::canBeAttacked(const ZQActor*) const {
  if (_dead || isNpc()) return false;
  const auto* map = ZQSceneManager::Instance().getWorldMap();
  if (!map) return true;
  const auto safe = [this](const std::vector<int>& factions, double x, double y, double radius) {
    return std::find(factions.begin(), factions.end(), _factionID) != factions.end() &&
           (getCachedPos() - ZQVector2{x, y}).lengthSqr() < radius * radius;
  };
  return !safe(map->listISafeList1, map->fSafex1, map->fSafey1, map->iSafer1) &&
         !safe(map->listISafeList2, map->fSafex2, map->fSafey2, map->iSafer2);
}

void ZQActor::syncMovable() {
  const bool movable = canMove();
  if (_movable != movable) _host->SetMovable(movable);
  _movable = movable;
}

void ZQActor::update() {
  _moving = isMoving() || (isMain() && (isJumping() || isClimbing()));
  const bool single = ZQGameClient::Instance().isSingleMode();
  if (single && _moving) ZQCutEventManager::Instance().onEvent(*this, ECutEventType::Move);
  if (single || isMain()) syncMovable();
  if (_hitFly && !_host->IsHitFly()) {
    stopAnimation(kHitDown);
    stopAnimation(kHitDownIdle);
    playAnimation("hit_down_up", EAnimationPriority::Highest, EWrapMode::Once);
    _hitFly = false;
  }
}
