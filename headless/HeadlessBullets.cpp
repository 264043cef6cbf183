#include "headless/HeadlessBullets.h"

#include "headless/HeadlessActors.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessHost.h"
#include "host/Scene.h"
#include "skill/skill.enums.h"

double HeadlessBullet::GetTerrainY() { return CS_GetTerrainY(pos.fX, pos.fY); }

void HeadlessBullet::SetBulletParams(const std::string& newModel, double newScale, int newMoveType, double newSpeed) {
  model = newModel;
  scale = newScale;
  moveType = newMoveType;
  speed = newSpeed;
}

void HeadlessBullet::tick(double delta) {
  if (!moving || moveType == EBulletMoveType::Static) return;
  double step = speed * delta;
  if (const HeadlessActor* prey = target != 0 ? HeadlessActors::Instance().find(target) : nullptr) {
    ZQVector2 way = prey->pos - pos;
    const double distance = way.normalize();
    if (distance > 0) dir = way;
    step = std::min(step, distance);
  }
  pos = pos + dir.normalized() * step;
}

HeadlessBullets::HeadlessBullets() {
  HeadlessHost::Instance().everyTick([this](double delta) {
    for (auto& [id, bullet] : all) bullet.tick(delta);
  });
}

HostBullet* CS_AddBullet(std::int64_t id) {
  const auto [at, isNew] = HeadlessBullets::Instance().all.try_emplace(id);
  return isNew ? &at->second : nullptr;
}

void CS_RemoveBullet(std::int64_t id) {
  const auto gone = HeadlessBullets::Instance().all.extract(id);
  if (!gone) return;
  for (const int effect : gone.mapped().effects) HeadlessEffects::Instance().stop(effect);
}

int CS_PlayEffectByBullet(int effect, std::int64_t bullet, std::int64_t, double) {
  auto& all = HeadlessBullets::Instance().all;
  const auto at = all.find(bullet);
  if (at == all.end()) return 0;
  return at->second.effects.emplace_back(HeadlessEffects::Instance().play(std::to_string(effect)));
}
