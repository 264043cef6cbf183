// A bullet that sits on one cell of the ground. The host knows only its effects.
#pragma once

#include "ai/ZQBullet.h"

namespace zq {

class ZQGrid final : public ZQBullet {
 public:
  // The middle of that cell, on the ground.
  void setGrid(double x, double z);
  // A server's stands where it is said to, at height 0.
  void setServerPos(const ZQVector2& pos);
  // Added to the delay of its row.
  void setShowDelay(double milliseconds) { _fShowDelay = milliseconds; }
  void init();
  void update() override;

  int getType() const override { return EZQBulletType::Grid; }
  const ZQVector2& getCachedPos() const override { return _pos; }
  const ZQVector2& getCachedDir() const override { return _dir; }
  double getPosY() const override { return _fY; }
  double getTerrainY() const override { return _fY; }
  int playEffect(int effect, std::int64_t linkedActor = 0) override;

 private:
  static constexpr ZQVector2 _dir{1, 0};

  void _updateLogic() override;

  ZQVector2 _pos;
  double _fY = 0, _fShowDelay = 0;
};

}  // namespace zq
