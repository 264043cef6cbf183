/*
 * Moves bullets in each tick and keeps them by id for the host's functions. A removed bullet's map
 * node is reset and waits in a list, from which the next new bullet takes it.
 */
#include "headless/HeadlessBullets.h"

#include "headless/HeadlessActors.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessHost.h"
#include "host/Scene.h"
#include "skill/skill.enums.h"

namespace zq {

double HeadlessBullet::GetTerrainY() { return CS_GetTerrainY(pos.fX, pos.fY); }

void HeadlessBullet::SetBulletParams(const std::string& newModel, double newScale, int newMoveType,
                                     double newSpeed) {
  model = newModel;
  scale = newScale;
  moveType = newMoveType;
  speed = newSpeed;
}

void HeadlessBullet::tick(double delta) {
  if (!moving || moveType == EBulletMoveType::Static) return;
  double step = speed * delta;
  // A target that is gone leaves dir as it was, so the bullet flies straight on.
  if (const HeadlessActor* prey = target != 0 ? HeadlessActors::Instance().find(target) : nullptr) {
    ZQVector2 way = prey->pos - pos;
    const double distance = way.normalize();
    if (distance > 0) dir = way;
    // Keeps the bullet from flying past: with a step of 1 and the actor 0.4 away it moves 0.4 and
    // then stays on it.
    step = std::min(step, distance);
  }
  pos = pos + dir.normalized() * step;
}

HeadlessBullets::HeadlessBullets() {
  HeadlessHost::Instance().everyTick([this](double delta) {
    for (auto& [id, bullet] : all) bullet.tick(delta);
  });
}

// Null for an id in use. The pointer holds until remove(), as map nodes do not move.
HeadlessBullet* HeadlessBullets::add(std::int64_t id) {
  if (all.contains(id)) return nullptr;
  if (_idle.empty()) return &all[id];
  // A node outside the map may change its key, so it goes back in without an allocation.
  _idle.back().key() = id;
  HeadlessBullet& bullet = all.insert(std::move(_idle.back())).position->second;
  _idle.pop_back();
  return &bullet;
}

void HeadlessBullets::remove(std::int64_t id) {
  auto gone = all.extract(id);
  if (!gone) return;
  // Here effects have no length that could run out.
  for (const int effect : gone.mapped().effects) HeadlessEffects::Instance().stop(effect);
  // Copied, so that its lists keep their room.
  static const HeadlessBullet kNew;
  gone.mapped() = kNew;
  _idle.push_back(std::move(gone));
}

HostBullet* CS_AddBullet(std::int64_t id) { return HeadlessBullets::Instance().add(id); }
void CS_RemoveBullet(std::int64_t id) { HeadlessBullets::Instance().remove(id); }

int CS_PlayEffectByBullet(int effect, std::int64_t bullet, std::int64_t, double) {
  auto& all = HeadlessBullets::Instance().all;
  const auto at = all.find(bullet);
  if (at == all.end()) return 0;
  // Remembered so that remove() can stop it.
  return at->second.effects.emplace_back(HeadlessEffects::Instance().play(std::to_string(effect)));
}

}  // namespace zq
