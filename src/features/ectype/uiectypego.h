// The arrow that circles the player and points to where the dungeon goes on.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "common/ZQVector2.h"
#include "ectype/uiectypegoauto.h"

namespace zq {

class uiectypego final : public uiectypegoauto<uiectypego> {
 public:
  void setArrowTarget(double x, double y) { _target = ZQVector2{x, y}; }
  void clearArrow() { _target.reset(); }

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onUpdate();
  // On the screen; none without a target, and near it.
  std::optional<ZQVector2> direction() const;
  void draw();

  std::optional<ZQVector2> _target, _direction;
  Timer _updateTimer;
};

}  // namespace zq
