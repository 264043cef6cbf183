/*
 * Gives skill code one view of whoever casts, actor or bullet. Position, direction and terrain
 * height are copied when it is made, while `getPosY` and `playEffect` ask the bullet, or without
 * one the caster, at the time of the call.
 */
#include "skill/SkillOrigin.h"

#include "actor/ZQActor.h"

namespace zq {

SkillOrigin::SkillOrigin(ZQActor& caster)
    : caster(caster),
      pos(caster.getCachedPos()),
      dir(caster.getCachedDir()),
      terrainY(caster.getTerrainY()) {}

SkillOrigin::SkillOrigin(ZQActor& shooter, SkillBullet& bullet)
    : caster(shooter),
      bullet(&bullet),
      pos(bullet.getCachedPos()),
      dir(bullet.getCachedDir()),
      terrainY(bullet.getTerrainY()) {}

int SkillOrigin::getSkillCasterType() const {
  return bullet ? ESkillCasterType::Bullet : ESkillCasterType::Actor;
}

double SkillOrigin::getPosY() const { return bullet ? bullet->getPosY() : caster.getPosY(); }

void SkillOrigin::playEffect(int effect, std::int64_t target) const {
  if (bullet)
    bullet->playEffect(effect, target);
  else
    caster.playEffect(effect, target);
}

}  // namespace zq
