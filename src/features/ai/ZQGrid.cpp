/*
 * Places a bullet on the ground, holds it back for its delay and lets it live when the client runs
 * it.
 */
#include "ai/ZQGrid.h"

#include "ai/ZQCsvBullet.h"
#include "host/Effects.h"
#include "host/Scene.h"

namespace zq {

void ZQGrid::setGrid(double x, double z) {
  // Cell 3, 7 has its middle at 3.5, 7.5.
  _pos = {x + 0.5, z + 0.5};
  _fY = CS_GetTerrainY(_pos.fX, _pos.fY);
}

void ZQGrid::setServerPos(const ZQVector2& pos) {
  _pos = pos;
  _fY = 0;
}

void ZQGrid::init() { showAfter(isClientRun() ? _fShowDelay + getCsv().fShowDelayTime : 0); }

// A server's stays until it leaves the view.
void ZQGrid::update() {
  if (isClientRun() && !hasDestroyed() && showAfter(_fShowDelay + getCsv().fShowDelayTime)) live();
}

void ZQGrid::_updateLogic() {
  _bulletSkill.update();
  _tryCastSkill(getCsv().iKeepSkill);
}

int ZQGrid::playEffect(int effect, std::int64_t) {
  // Plays at the grid's own spot, whatever actor is linked; 0 when there is no effect to play.
  return effect > 0 ? CS_PlayEffectOnGround(effect, _pos.fX, _pos.fY, 1) : 0;
}

}  // namespace zq
