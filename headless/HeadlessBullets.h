// Bullets without a picture: they stand, fly straight on, or turn towards an actor until they have reached
// it.
#pragma once

#include <map>
#include <vector>

#include "common/Singleton.h"
#include "host/Bullets.h"

namespace zq {

class HeadlessBullet final : public HostBullet {
 public:
  void SetPos(double x, double y, double z) override {
    pos = {x, z};
    height = y;
  }
  ZQVector2 GetPos() override { return pos; }
  double GetPosY() override { return height; }
  double GetTerrainY() override;
  void SetDir(double x, double z) override { dir = {x, z}; }
  ZQVector2 GetDir() override { return dir; }
  void SetTargetID(std::int64_t actor) override { target = actor; }
  void SetBulletParams(const std::string& model, double scale, int moveType, double speed) override;
  void Load() override { shown = true; }
  void StartMove() override { moving = true; }

  void tick(double delta);

  ZQVector2 pos, dir{1, 0};
  double height = 0, scale = 1, speed = 0;
  std::int64_t target = 0;
  std::string model;
  int moveType = 0;
  bool shown = false, moving = false;
  std::vector<int> effects;
};

class HeadlessBullets final : public Singleton<HeadlessBullets> {
 public:
  HeadlessBullets();
  HeadlessBullet* add(std::int64_t id);
  void remove(std::int64_t id);

  using Bullets = std::map<std::int64_t, HeadlessBullet>;
  Bullets all;

 private:
  std::vector<Bullets::node_type> _idle;  // so that benchmarks count the logic's allocations only
};

}  // namespace zq
