// The full-screen effects of a new level and a finished task.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "ui/uiscreeneffectauto.h"

namespace zq {

class uiscreeneffect final : public uiscreeneffectauto<uiscreeneffect> {
 public:
  static constexpr int EFFECT_TASKDONE = 1;
  static constexpr int EFFECT_LEVELUP = 2;
  void show(int effectType);

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  void onInit() override;
  void refresh();

  int _effectType = 0;
  std::optional<double> _levelupStartTime;
  Timer _hideTimer;
};

}  // namespace zq
