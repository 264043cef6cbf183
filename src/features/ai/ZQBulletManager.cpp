#include "ai/ZQBulletManager.h"

#include "common/NotBuilt.h"

void ZQBulletManager::preUpdate() { NOT_BUILT; }
void ZQBulletManager::update() { NOT_BUILT; }
void ZQBulletManager::onBulletEnterViewNtfG2C(const BulletEnterViewNtfG2C&) { NOT_BUILT; }
void ZQBulletManager::onBulletExitViewNtfG2C(const BulletExitViewNtfG2C&) { NOT_BUILT; }
void ZQBulletManager::onBulletChangeTargetPosNtfG2C(const BulletChangeTargetPosNtfG2C&) { NOT_BUILT; }
void ZQBulletManager::onRemoveActor(std::int64_t id) { NOT_BUILT; }
void ZQBulletManager::onMapChangeStart() { NOT_BUILT; }
void ZQBulletManager::addBullet(int, int, ZQActor&, const ZQBullet*, const ZQCsvSkill&, const ZQActor*,
                                const std::optional<ZQVector2>&) {
  NOT_BUILT;
}
bool ZQBulletManager::addGridList(int, int, ZQActor&, const ZQBullet*, const ZQCsvSkill&, const ZQActor*,
                                  const std::optional<ZQVector2>&) {
  NOT_BUILT;
}
void ZQBulletManager::destroyBullet(std::int64_t) { NOT_BUILT; }
