// What casts a skill: an actor, or a bullet for the actor that shot it.
#pragma once

#include <cstdint>

#include "common/ZQVector2.h"

namespace zq {

class ZQActor;

// What the skill rules ask of a bullet.
class SkillBullet {
 public:
  virtual const ZQVector2& getCachedPos() const = 0;
  virtual const ZQVector2& getCachedDir() const = 0;
  virtual double getPosY() const = 0;
  virtual double getTerrainY() const = 0;
  virtual int playEffect(int effect, std::int64_t target = 0) = 0;

 protected:
  ~SkillBullet() = default;
};

// Made for one call, with the place as it is then. Sides and formulas are the caster's; distances, heights
// and directions are measured from the place.
struct SkillOrigin {
  SkillOrigin(ZQActor& caster);
  SkillOrigin(ZQActor& shooter, SkillBullet& bullet);

  int getSkillCasterType() const;  // ESkillCasterType
  double getPosY() const;
  void playEffect(int effect, std::int64_t target) const;

  ZQActor& caster;
  SkillBullet* bullet = nullptr;
  ZQVector2 pos, dir;
  double terrainY;
};

}  // namespace zq
