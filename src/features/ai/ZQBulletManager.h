#pragma once

#include <cstdint>
#include <optional>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "protocol/messages.h"

class ZQActor;
class ZQBullet;
struct ZQCsvSkill;

class ZQBulletManager final : public Singleton<ZQBulletManager> {
 public:
  void preUpdate();
  void update();
  void addBullet(int bullet, int level, ZQActor& shooter, const ZQBullet* parent, const ZQCsvSkill& skill,
                 const ZQActor* target, const std::optional<ZQVector2>& targetPos);
  bool addGridList(int list, int level, ZQActor& shooter, const ZQBullet* parent, const ZQCsvSkill& skill,
                   const ZQActor* target, const std::optional<ZQVector2>& targetPos);
  void destroyBullet(std::int64_t id);

  void onBulletEnterViewNtfG2C(const BulletEnterViewNtfG2C& msg);
  void onBulletExitViewNtfG2C(const BulletExitViewNtfG2C& msg);
  void onBulletChangeTargetPosNtfG2C(const BulletChangeTargetPosNtfG2C& msg);
  void onRemoveActor(std::int64_t id);
  void onMapChangeStart();
};
