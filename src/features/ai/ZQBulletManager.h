#pragma once

#include <cstdint>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQBulletManager final : public Singleton<ZQBulletManager> {
 public:
  void preUpdate();
  void update();

  void onBulletEnterViewNtfG2C(const BulletEnterViewNtfG2C& msg);
  void onBulletExitViewNtfG2C(const BulletExitViewNtfG2C& msg);
  void onBulletChangeTargetPosNtfG2C(const BulletChangeTargetPosNtfG2C& msg);
  void onRemoveActor(std::int64_t id);
  void onMapChangeStart();
};
