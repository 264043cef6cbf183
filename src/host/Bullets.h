// What skills shoot. The host draws and moves a bullet; the logic reads back where it is and decides what it
// hits. The object is valid from the call that adds it to the one that removes it.
#pragma once

#include <cstdint>
#include <string>

#include "common/ZQVector2.h"

namespace zq {

class HostBullet {
 public:
  virtual ~HostBullet() = default;

  virtual void SetPos(double x, double height, double z) = 0;
  virtual ZQVector2 GetPos() = 0;
  virtual double GetPosY() = 0;
  // The height of the ground under it.
  virtual double GetTerrainY() = 0;
  virtual void SetDir(double x, double z) = 0;
  virtual ZQVector2 GetDir() = 0;
  // The actor that it homes in on; 0 for none.
  virtual void SetTargetID(std::int64_t actor) = 0;
  // An empty model is none. `moveType` is of EBulletMoveType.
  virtual void SetBulletParams(const std::string& model, double scale, int moveType, double speed) = 0;
  // From now on it is seen.
  virtual void Load() = 0;
  virtual void StartMove() = 0;
};

// Null when the host has none to give.
HostBullet* CS_AddBullet(std::int64_t id);
// An effect on it that wasn't stopped plays to its end where the bullet was: the dead effect has only just
// begun.
void CS_RemoveBullet(std::int64_t id);
// The handle of an effect on the bullet; a chain reaches from it to the linked actor, 0 for none.
int CS_PlayEffectByBullet(int effect, std::int64_t bullet, std::int64_t linkedActor, double scale);

}  // namespace zq
