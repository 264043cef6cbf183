/*
 * Carries one bullet from a pooled object through showing, moving and living to its end. A life
 * begins with reset(), then init(); after that update() waits out the delays and hands over to
 * live(), which ends the bullet or runs its logic. A nonzero shooter marks a bullet as the
 * client's, and only such a bullet in single mode looks for collisions and casts skills. destroy()
 * plays the end and tells the manager, while the host object is held until release().
 */
#include "ai/ZQBullet.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "ai/ZQBulletManager.h"
#include "ai/ZQCsvBullet.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "host/Bullets.h"
#include "host/Effects.h"
#include "skill/ActorSkill.h"

namespace zq {
namespace {

// Play time is in seconds and the table's delays are in milliseconds: 500 has passed once 0.5 has
// gone by.
bool hasPassed(double since, double milliseconds) { return playTime() - since >= milliseconds * 0.001; }

// A dungeon ends a moment before its bullets do, and online no hit is the client's to work out.

}  // namespace

// The object may come from the pool, so whatever an earlier life left must be overwritten here.
// The host pointer and the keep effect are not, because release() has already cleared them.
void ZQBullet::reset(std::int64_t id, const ZQCsvBullet& row, int level, std::int64_t shooter) {
  _nUniqueID = id;
  _bulletCsv = &row;
  _iBulletLevel = level;
  _shooter = shooter;
  _nTargetID = 0;
  _bulletSkill.reset();
  _fInitTime = playTime();
  _fShowTime = 0;
  _fLifeTime = row.fLifeTime * 0.001;
  _checkCollisionTime.reset();
  _bIsLoaded = _bHasMoved = _bHasDestroyed = false;
  preUpdate();
}

void ZQBullet::init(HostBullet& host, const Launch& launch) {
  _host = &host;
  const ZQCsvBullet& row = getCsv();
  // The target id must be set before this, since a TraceSelect bullet takes it from there.
  const std::int64_t traced = findTraceTarget(launch._bornPos);
  host.SetTargetID(traced);
  ZQVector2 ahead = launch._bornDir;
  if (const ZQActor* target = traced > 0 ? findActor(traced) : nullptr)
    ahead = ZQBulletManager::getDirection(launch.source, target->getCachedPos());
  ahead.normalize();

  // For ahead (0, 1) right is (1, 0), so table offsets of 2 and 3 move the start by (2, 3).
  const ZQVector2 right{ahead.fY, -ahead.fX};
  const ZQVector2 start =
      launch._bornPos + right * entryOf(row.listFRelativePos, 1) + ahead * entryOf(row.listFRelativePos, 2);
  setPos(start.fX, launch.height + row.fHeightOffset, start.fY);
  // The table's angle is in degrees and changes sign: 90 becomes minus half of Pi. It turns the
  // flight only, not the start offset above.
  setDir(ahead.rotate(-row.fRelativeAngle * ZQConstants::Pi / 180));
  present();
}

void ZQBullet::init(HostBullet& host) {
  _host = &host;
  present();
}

// Gives 0 when there is nothing to follow. A random trace takes the nearest actor found around the
// start, not around the shooter, and needs the shooter to still exist.
std::int64_t ZQBullet::findTraceTarget(const ZQVector2& start) const {
  if (getCsv().iMoveType == EBulletMoveType::TraceSelect) return _nTargetID;
  if (getCsv().iMoveType != EBulletMoveType::TraceRandom) return 0;
  const ZQActor* shooter = getShooter();
  const ZQActor* nearest =
      shooter ? ZQActorManager::Instance().findNearestActor(*shooter, start, CONST_FINDRANDOM_RANGE, true)
              : nullptr;
  return nearest ? nearest->getID() : 0;
}

void ZQBullet::present() {
  static const std::string kNoModel;
  const ZQCsvBullet& row = getCsv();
  _host->SetBulletParams(row.strModel == "null" ? kNoModel : row.strModel, row.fScale, row.iMoveType,
                         row.fSpeed);
  if (!isClientRun() || row.fShowDelayTime <= 0) _load();
  if (row.fMoveDelayTime <= 0) _startMove();
}

// The life time counts from here, so a show delay does not shorten it: with a delay of 500 and a
// life of 3000 the bullet ends about 3.5 seconds after reset().
void ZQBullet::_load() {
  if (_host) _host->Load();
  playEffect(getCsv().iBornEffect);
  _iKeepEffectInstanceID = playEffect(getCsv().iKeepEffect);
  _fShowTime = playTime();
  _bIsLoaded = true;
}

void ZQBullet::_startMove() {
  _host->StartMove();
  _bHasMoved = true;
}

bool ZQBullet::showAfter(double milliseconds) {
  if (!_bIsLoaded && hasPassed(_fInitTime, milliseconds)) _load();
  return _bIsLoaded;
}

void ZQBullet::update() {
  if (_bHasDestroyed || !showAfter(getCsv().fShowDelayTime)) return;
  // A server's has done its waiting before it came into sight.
  if (!_bHasMoved && (!isClientRun() || hasPassed(_fShowTime, getCsv().fMoveDelayTime))) _startMove();
  live();
}

void ZQBullet::live() {
  if (playTime() - _fShowTime >= _fLifeTime)
    destroy();
  else if (isClientRun() && isSingleMode())
    _updateLogic();
}

void ZQBullet::_updateLogic() {
  _bulletSkill.update();
  checkCollision();
  _tryCastSkill(getCsv().iKeepSkill);
}

// It only finds out that somebody is there: the collision skill chooses whom it hits.
void ZQBullet::checkCollision() {
  const ZQCsvBullet& row = getCsv();
  if (row.fCollisionR <= 0 || _bHasDestroyed) return;
  // The time is empty until the first hit, and a miss does not set it, so without a recent hit the
  // search runs on each update.
  if (_checkCollisionTime && playTime() - *_checkCollisionTime < CONST_CHECKCOLLISION_INTERVAL) return;
  const ZQActor* shooter = getShooter();
  if (!shooter ||
      !ZQActorManager::Instance().isAnyActorInRange(*shooter, getCachedPos(), row.fCollisionR, true))
    return;
  _tryCastSkill(row.iCollisionSkill);
  constexpr int kEndsOnCollision = 1;
  if (row.iCollisionType == kEndsOnCollision) destroy();
  _checkCollisionTime = playTime();
}

// An id of 0 or less means no skill. The cooldown check matters for the keep skill, which is tried
// again on each update.
void ZQBullet::_tryCastSkill(int skill) {
  if (skill > 0 && !_bulletSkill.isCD(skill)) _bulletSkill.cast(skill, _iBulletLevel);
}

void ZQBullet::destroy(bool castDeadSkill) {
  // Marked first: what the dead skill does may end it again.
  if (std::exchange(_bHasDestroyed, true)) return;
  playEffect(getCsv().iDeadEffect);
  stopKeepEffect();
  if (isClientRun()) {
    if (castDeadSkill && isSingleMode()) _tryCastSkill(getCsv().iDeadSkill);
    if (const ZQActor* shooter = getShooter())
      shooter->getActorSkill().removeSummonObject(ESummonObjectType::Bullet, _nUniqueID);
  }
  // This only marks the bullet in the manager's list, so the object is still valid when the call
  // returns.
  ZQBulletManager::Instance().destroyBullet(_nUniqueID);
}

void ZQBullet::stopKeepEffect() {
  // Zeroing the id while reading it lets destroy() and release() both call this, and the effect is
  // stopped once.
  if (const int effect = std::exchange(_iKeepEffectInstanceID, 0)) CS_StopEffect(effect);
}

void ZQBullet::release() {
  stopKeepEffect();
  if (std::exchange(_host, nullptr)) CS_RemoveBullet(_nUniqueID);
}

int ZQBullet::getSkillCasterType() const { return ESkillCasterType::Bullet; }

ZQActor* ZQBullet::getShooter() const { return isClientRun() ? findActor(_shooter) : nullptr; }

const ZQVector2& ZQBullet::getCachedPos() const {
  // preUpdate() clears the flag, and the first question after it reads the host. setPos() does not
  // clear it, so a position read earlier in the frame stays until the next preUpdate().
  if (!std::exchange(bCachePos, true)) _vCachedPos = _host ? _host->GetPos() : ZQVector2{};
  return _vCachedPos;
}

const ZQVector2& ZQBullet::getCachedDir() const {
  if (!std::exchange(bCacheDir, true)) _vCachedDir = _host ? _host->GetDir() : ZQVector2{};
  return _vCachedDir;
}

double ZQBullet::getPosY() const { return _host ? _host->GetPosY() : 0; }
double ZQBullet::getTerrainY() const { return _host ? _host->GetTerrainY() : 0; }

void ZQBullet::setPos(double x, double height, double z) {
  if (_host) _host->SetPos(x, height, z);
}

void ZQBullet::setDir(const ZQVector2& direction) {
  if (_host) _host->SetDir(direction.fX, direction.fY);
}

int ZQBullet::playEffect(int effect, std::int64_t linkedActor) {
  // The 0 for no effect is what stopKeepEffect() takes as nothing to stop.
  return effect > 0 ? CS_PlayEffectByBullet(effect, _nUniqueID, linkedActor, getCsv().fScale) : 0;
}

}  // namespace zq
