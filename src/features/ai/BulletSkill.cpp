/*
 * Casts skills on behalf of a bullet and carries them through their singing time.
 * BulletSkill::cast checks the skill and its aim, then hands over to the skill's BulletSkillData,
 * which starts the cool-down and either takes effect at once or sings. update counts both times
 * down and brings the result when the singing ends. Follow-up skills go back through
 * BulletSkill::cast, so one cast can set off a chain of others.
 */
#include "ai/BulletSkill.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "ai/ZQBullet.h"
#include "ai/ZQBulletManager.h"
#include "core/ZQGameClient.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {
int idOf(const BulletSkillData& data) { return data.getSkillCsv().iSkillID; }
}  // namespace

void BulletSkill::update() {
  // Singing skills may cast new ones, which are appended here. With the count taken beforehand,
  // those wait for the next update, and an index survives the growth where an iterator would not.
  for (std::size_t i = 0, count = _skills.size(); i < count; ++i) _skills[i].update();
}

bool BulletSkill::isCD(int skill) const {
  const auto at = std::ranges::find(_skills, skill, idOf);
  return at != _skills.end() && at->isCD();
}

bool BulletSkill::cast(int skill, int level, std::int64_t target, const std::optional<ZQVector2>& targetPos) {
  const ZQCsvSkill* row = ZQCsvSkillManager::Instance().getDataBySkillID(skill);
  ZQActor* shooter = _bullet.getShooter();
  if (!row || !shooter) return false;
  // Follow-up skills come back into this function, so a skill that leads to itself would recurse
  // without end if the depth weren't limited.
  const NestedCast nested;
  if (nested.isTooDeep()) return false;
  const auto aim =
      ZQSkillManager::Instance().canDoSkill(*row, {*shooter, _bullet}, findActor(target), targetPos);
  if (!aim) return false;
  const auto known = std::ranges::find(_skills, skill, idOf);
  // One record for each skill: casting it again restarts its cool-down instead of adding a second
  // one.
  BulletSkillData& data = known != _skills.end() ? *known : _skills.emplace_back(_bullet, *this, *row, level);
  data.cast(*shooter, aim.target, aim.pos);
  return true;
}

void BulletSkillData::cast(ZQActor& shooter, ZQActor* target, const std::optional<ZQVector2>& targetPos) {
  _fLeftCD = _skill.iCD * 0.001;
  // With a singing time, the result waits for updateSinging; without one it comes now.
  if (_skill.iSkillTimeAll > 0) {
    _fSkillTime = _skill.iSkillTimeAll * 0.001;
    _triggerTime = _updateTime = playTime();
    // Keeps the id, not the pointer, because the target may be gone before the singing ends.
    _targetID = target ? target->getID() : 0;
    _targetPos = targetPos;
    triggerFollowSkill(shooter, target, targetPos, EFollowSkillTime::Start);
  } else {
    // The result comes before the follow-ups, as they need the target that it found and whether it
    // was killed.
    const auto result =
        ZQSkillManager::Instance().processResult({shooter, _bullet}, _skill, _level, target, targetPos);
    // No time passes between start and end here, so both kinds of follow-up fire in this call.
    for (const int time : {EFollowSkillTime::Start, EFollowSkillTime::End})
      triggerFollowSkill(shooter, result.target, targetPos, time, result.kills);
  }
  _bullet.playEffect(_skill.iCasterEffect);
  _bullet.playEffect(_skill.iSkillEffect);

  ZQBulletManager& bullets = ZQBulletManager::Instance();
  // Bullets and grids leave at the cast, even if the skill itself is still singing.
  for (const int bullet : _skill.listIBullets)
    if (bullet > 0) bullets.addBullet(bullet, _level, shooter, &_bullet, _skill, target, targetPos);
  if (_skill.iGridListID > 0)
    bullets.addGridList(_skill.iGridListID, _level, shooter, &_bullet, _skill, target, targetPos);
}

void BulletSkillData::update() {
  // The cool-down runs on without a shooter; the singing doesn't advance until there is one.
  _fLeftCD -= ZQGameClient::Instance().getDeltaTime();
  if (_fSkillTime <= 0) return;
  if (ZQActor* shooter = _bullet.getShooter()) updateSinging(*shooter);
}

void BulletSkillData::updateSinging(ZQActor& shooter) {
  const double now = playTime();
  if (_skill.iCastIntervalTime > 0 && now - _triggerTime > _skill.iCastIntervalTime * 0.001) {
    _triggerTime = now;
    const ZQActor* target = findActor(_targetID);
    // A lost target or a failed follow-up breaks off the singing, with neither a result nor an end
    // follow-up.
    if (isTargetLost(target) ||
        !triggerFollowSkill(shooter, target, _targetPos, EFollowSkillTime::Interval)) {
      _fSkillTime = -1;
      return;
    }
  }
  // Takes off the time since the previous call and remembers this one.
  _fSkillTime -= now - std::exchange(_updateTime, now);
  if (_fSkillTime > 0) return;
  // Marked as finished before the result and the follow-ups. If they cast this same skill again,
  // its new singing time must not be overwritten.
  _fSkillTime = -1;
  ZQActor* target = findActor(_targetID);
  const bool kills =
      ZQSkillManager::Instance().processResult({shooter, _bullet}, _skill, _level, target, _targetPos).kills;
  if (!isTargetLost(target)) triggerFollowSkill(shooter, target, _targetPos, EFollowSkillTime::End, kills);
}

// Just skills of the Target type depend on one; the others go on without it.
bool BulletSkillData::isTargetLost(const ZQActor* target) const {
  return _skill.iSkillType == ESkillType::Target && (!target || !target->canBeAttacked());
}

bool BulletSkillData::triggerFollowSkill(const ZQActor& shooter, const ZQActor* target,
                                         std::optional<ZQVector2> targetPos, int time, bool targetDead) {
  const std::int64_t targetID = target ? target->getID() : 0;
  const auto castFollow = [&](int skill) { return _owner.cast(skill, _level, targetID, targetPos); };
  return ZQSkillManager::Instance().walkFollowSkills(&shooter, _skill, target, time, targetDead,
                                                     castFollow) == ZQSkillManager::Follow::Done;
}

}  // namespace zq
