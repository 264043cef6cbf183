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
#include "skill/ZQPlayerSkill.h"
#include "skill/ZQSkillManager.h"
#include "ui/uinotification.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Factor from the game's speed to the host's: 350 becomes 3.5.
constexpr double kHostSpeed = 0.01;
constexpr const char* kHitDown = "hit_down";
constexpr const char* kHitDownIdle = "hit_down_idle";

// Fills in action and mount alone; target, speed and height stay the caller's. Without a row the
// move goes out undressed.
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
  // The exchange raises the flag and returns its old state, so the host is asked once and later
  // reads use the copy until dropCache lowers it.
  if (!std::exchange(_bCachePos, true)) _vCachedPos = _csClass->GetPos();
  return _vCachedPos;
}

const ZQVector2& ZQActor::getCachedDir() const {
  if (!std::exchange(_bCacheDir, true)) _vCachedDir = _csClass->GetDir();
  return _vCachedDir;
}

// For when the host may have moved or turned the actor: both copies are fetched anew at the next
// read. The manager's grid holds positions as well and has to go with them.
void ZQActor::dropCache() {
  _bCachePos = _bCacheDir = false;
  ZQActorManager::Instance().dropGrid();
}

void ZQActor::syncPos(const ZQVector2& pos, bool immediately) {
  _vCachedPos = pos;
  // Searches later in the frame would otherwise find the actor at its old place.
  ZQActorManager::Instance().dropGrid();
  if (immediately)
    _csClass->SetPosImmediately(pos.fX, pos.fY);
  else
    _csClass->SetPos(pos.fX, pos.fY);
}

// Degrees from the x axis: 0 gives (1, 0) and 180 gives (-1, 0). The unnamed flag matters to
// overrides, such as the monster's.
void ZQActor::setDir(double angle, bool) { setDirVec(ZQVector2{1, 0}.rotate(angle * ZQConstants::Pi / 180)); }

void ZQActor::setDirVec(const ZQVector2& direction) {
  _vCachedDir = direction.normalized();
  _csClass->SetDir(_vCachedDir.fX, _vCachedDir.fY);
}

// A point at the actor's own position gives no direction, so the kept facing stays, though the
// host is still told.
void ZQActor::syncLookAt(const ZQVector2& point) {
  // A cast that follows in the same frame goes by the new facing, however slowly the host turns.
  if (const ZQVector2 way = point - getCachedPos(); way != ZQVector2{}) {
    _vCachedDir = way.normalized();
    // Makes getCachedDir return this facing instead of asking the host, which may still be
    // turning.
    _bCacheDir = true;
  }
  _csClass->SetLookAt(point.fX, point.fY);
}

void ZQActor::setScale(double scale) {
  _fScale = scale;
  _csClass->SetScale(scale);
}

void ZQActor::setMoveSpeed(double speed) {
  const ZQActorMain& main = ZQActorMain::Instance();
  // Owner 0 means nobody, so it must not match even if the main actor's id were 0.
  const bool mine = _nOwnerID != 0 && _nOwnerID == main.getID();
  // What belongs to the player moves at the player's speed, in the attribute as well as on the
  // host.
  setAttr(ECharAttr::CharAttr_MoveSpeed, mine ? main.getMoveSpeed() : speed);
  syncMoveSpeed(speed);
}

void ZQActor::syncMoveSpeed(double speed) {
  // Keeps the speed that was asked for, before the owner's may take its place for the host.
  _fHostSpeed = speed;
  const ZQActorMain& main = ZQActorMain::Instance();
  if (_nOwnerID != 0 && _nOwnerID == main.getID()) speed = main.getMoveSpeed();
  _csClass->SetMoveSpeed(speed * kHostSpeed);
}

void ZQActor::pushNormalMoveEvent(double x, double y) {
  // Remembered so that walkOn can push the same walk again; without a facing it will be a normal
  // move, with one a directed move.
  _walk = {{x, y}, std::nullopt};
  _csClass->PushNormalMoveEvent(x, y);
}

void ZQActor::pushDirMoveEvent(double x, double y, double dirX, double dirY) {
  _walk = {{x, y}, ZQVector2{dirX, dirY}};
  _csClass->PushDirMoveEvent(x, y, dirX, dirY);
}

void ZQActor::walkOn() {
  if (!_walk) return;
  const auto [to, facing] = *_walk;
  facing ? pushDirMoveEvent(to.fX, to.fY, facing->fX, facing->fY) : pushNormalMoveEvent(to.fX, to.fY);
}

void ZQActor::pushFastMoveEvent(int skill, double x, double y, double speed) {
  // The host's data for the skill's move is refreshed before the event that names the skill.
  ZQSkillManager::Instance().refreshCSSkillCsv(*this, EEventType::Move, skill);
  _csClass->PushFastMoveEvent(skill, x, y, speed);
}

// Walks to the point that the path query answers with, which may differ from the one wanted. False
// means that none was found and no move was pushed.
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
  // A positive type is also the id of the balloon row that dresses the move; balloonBack uses the
  // Balloon type in the same way.
  if (type > 0) dress(move, type);
  _csClass->CS_PushSpecialMoveEvent(move);
}

void ZQActor::balloonBack(int kind) {
  HostSpecialMove balloon;
  dress(balloon, ESpecialMoveType::Balloon);
  _csClass->CS_PushBalloonBack(kind, balloon);
}

void ZQActor::jump() {
  if (canJump()) _csClass->CS_Jump();
}

// The loop of lying has the lower priority, so it shows once the fall has played out. The flag
// lets update notice the landing and play the rise.
void ZQActor::hitFly(double distance) {
  _bHitFly = true;
  _csClass->HitFly(distance);
  playAnimation(kHitDown, EAnimationPriority::Highest, EWrapMode::Once);
  playAnimation(kHitDownIdle, EAnimationPriority::Higher, EWrapMode::Loop);
}

void ZQActor::raiseObject(int object) {
  // Set just when the host agrees. While it isn't 0, canDoSkill refuses all skills.
  if (_csClass->CS_RaiseObject(object)) _iRaiseObject = object;
}

void ZQActor::putDownObject(double x, double y) {
  if (_csClass->CS_PutDownObject(x, y)) _iRaiseObject = 0;
}

void ZQActor::leaveObject() {
  if (_iRaiseObject == 0) return;
  putDownObject(getPos().fX, getPos().fY);
  // Whatever the host says: hands that stay full would forbid all skills.
  _iRaiseObject = 0;
}

// In single mode the object is lifted at once; otherwise a request goes out and _iRaiseObject
// stays unchanged here.
void ZQActor::tryRaiseObject(std::optional<int> object) {
  if (!object) return;
  if (isSingleMode()) return raiseObject(*object);
  LiftMovableObjC2G req;
  req.set_objid(*object);
  send(req);
}

void ZQActor::tryPutDownObject(std::optional<double> x, std::optional<double> y) {
  if (!x || !y) return;
  if (isSingleMode()) return putDownObject(*x, *y);
  PutMovableObjC2G req;
  req.set_posx(*x);
  req.set_posy(*y);
  send(req);
}

void ZQActor::setModelFile(const std::string& model, bool force) {
  if (!model.empty()) _avatar->changeModel(model, force);
}

void ZQActor::setBornAnim(const std::string& name) {
  if (!name.empty()) _csClass->SetBornAnim(name);
}

bool ZQActor::canMove(int* reason) const {
  // A skill is reported before a buff when both hold the actor. Death and being thrown also forbid
  // moving, but leave the reason at None, so a caller must go by the result.
  int why = ECanntMoveReason::None;
  if (!_bDead && _actorSkill->isExistForbidBehaviour(EForbidBehaviourType::Move))
    why = ECanntMoveReason::Skill;
  else if (!_bDead && (isExistEffect(EStatusEffectType::Fixed) || isExistEffect(EStatusEffectType::Dizzy) ||
                       isExistEffect(EStatusEffectType::KnockDown)))
    why = ECanntMoveReason::Buff;
  if (reason) *reason = why;
  return !_bDead && why == ECanntMoveReason::None && !_csClass->IsHitFly();
}

bool ZQActor::canJump() const {
  return !_actorSkill->isExistForbidBehaviour(EForbidBehaviourType::Jump) &&
         !isExistEffect(EStatusEffectType::Fixed) && !isExistEffect(EStatusEffectType::Dizzy) &&
         !isExistEffect(EStatusEffectType::KnockDown) && getMoveType() != EMoveType::FastMove;
}

bool ZQActor::canDoSkill(const ZQCsvSkill* skill) const {
  if (isExistEffect(EStatusEffectType::Dizzy) || isExistEffect(EStatusEffectType::KnockDown)) return false;
  if (_csClass->IsOnCarrier()) {
    // The hint is for the player's own casts; automatic casting would bring it up again and again.
    if (isMain() && !ZQPlayerSkill::Instance().isCastingAutomatically())
      uinotification::Instance().addText(gameText("ForbidSkill_OnCarrier"));
    return false;
  }
  if (_csClass->IsForbidSkill() || _csClass->IsHitFly() || _iRaiseObject != 0) return false;
  // Without a skill the question is whether the actor can cast at all, and what follows depends on
  // the skill.
  if (!skill) return true;
  if (!skill->bCanCastWhenJump && isJumping()) return false;
  // Collecting passes by the bans on attacks below, but not the checks above.
  if (skill->iSkillID == SkillConst::CollectionSkillID) return true;
  // Normal attacks and other skills have separate bans: ForbidSkillAttack, for one, leaves normal
  // attacks possible.
  return skill->bNormalAttack ? !_actorSkill->isExistForbidBehaviour(EForbidBehaviourType::NormalAttack) &&
                                    !isExistEffect(EStatusEffectType::ForbidNormalAttack)
                              : !_actorSkill->isExistForbidBehaviour(EForbidBehaviourType::SkillAttack) &&
                                    !isExistEffect(EStatusEffectType::ForbidSkillAttack);
}

bool ZQActor::canBeAttacked(const ZQActor*) const {
  if (_bDead || isNpc()) return false;
  const auto* map = ZQSceneManager::Instance().getWorldMap();
  if (!map) return true;
  // Protects listed factions inside a circle whose edge doesn't count: with radius 10, a distance
  // of 9 protects (81 < 100) and one of 10 doesn't.
  const auto safe = [this](const std::vector<int>& factions, double x, double y, double radius) {
    return std::find(factions.begin(), factions.end(), _nFactionID) != factions.end() &&
           (getCachedPos() - ZQVector2{x, y}).lengthSqr() < radius * radius;
  };
  // Each area has its own list of factions, so standing in one helps just those it names. Either
  // is enough to refuse the attack.
  return !safe(map->listISafeList1, map->fSafex1, map->fSafey1, map->iSafer1) &&
         !safe(map->listISafeList2, map->fSafex2, map->fSafey2, map->iSafer2);
}

void ZQActor::syncMovable() {
  const bool movable = canMove();
  // The host hears of changes alone, as this runs every frame for the actors concerned.
  if (_bMovable != movable) _csClass->SetMovable(movable);
  _bMovable = movable;
}

void ZQActor::update() {
  // For the main actor, jumping and climbing count as moving too.
  _bIsMoving = isMoving() || (isMain() && (isJumping() || isClimbing()));
  const bool single = isSingleMode();
  if (single && _bIsMoving) ZQCutEventManager::Instance().onEvent(*this, ECutEventType::Move);
  if (single || isMain()) syncMovable();
  // The host has ended the flight that hitFly began: both lying animations stop before the rise
  // plays, and lowering the flag makes this happen once for a fall.
  if (_bHitFly && !_csClass->IsHitFly()) {
    stopAnimation(kHitDown);
    stopAnimation(kHitDownIdle);
    playAnimation("hit_down_up", EAnimationPriority::Highest, EWrapMode::Once);
    _bHitFly = false;
  }
}

}  // namespace zq
