// The skills that one bullet has cast, with their cool-downs and what it is still singing. The shooter is the
// attacker; distances are measured from the bullet.
#pragma once

#include <cstdint>
#include <deque>
#include <optional>

#include "common/ZQVector2.h"

namespace zq {

class BulletSkill;
class ZQActor;
class ZQBullet;
struct ZQCsvSkill;

class BulletSkillData {
 public:
  BulletSkillData(ZQBullet& bullet, BulletSkill& owner, const ZQCsvSkill& skill, int level)
      : _bullet(bullet), _owner(owner), _skill(skill), _level(level) {}

  void cast(ZQActor& shooter, ZQActor* target, const std::optional<ZQVector2>& targetPos);
  void update();
  bool isCD() const { return _fLeftCD > 0; }
  const ZQCsvSkill& getSkillCsv() const { return _skill; }
  int getSkillLevel() const { return _level; }
  void setSkillLevel(int level) { _level = level; }

 private:
  void updateSinging(ZQActor& shooter);
  bool isTargetLost(const ZQActor* target) const;
  // False when one was refused, and when the skill has none at all.
  bool triggerFollowSkill(const ZQActor& shooter, const ZQActor* target, std::optional<ZQVector2> targetPos,
                          int time, bool targetDead = false);

  ZQBullet& _bullet;
  BulletSkill& _owner;
  const ZQCsvSkill& _skill;
  int _level;
  double _fLeftCD = 0, _fSkillTime = -1;  // seconds
  double _triggerTime = 0, _updateTime = 0;
  std::int64_t _targetID = 0;
  std::optional<ZQVector2> _targetPos;
};

class BulletSkill {
 public:
  explicit BulletSkill(ZQBullet& bullet) : _bullet(bullet) {}
  void reset() { _skills.clear(); }
  void update();
  // Heeds no cool-down. Without a target or a point the skill finds its own.
  bool cast(int skill, int level, std::int64_t target = 0,
            const std::optional<ZQVector2>& targetPos = std::nullopt);
  bool isCD(int skill) const;

 private:
  ZQBullet& _bullet;
  std::deque<BulletSkillData> _skills;  // they stay in place while one casts another
};

}  // namespace zq
