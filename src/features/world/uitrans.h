// Covers a change of place that needs no loading, and goes by itself.
#pragma once

#include "common/Timer.h"
#include "world/uitransauto.h"

namespace zq {

class uitrans final : public uitransauto<uitrans> {
 public:
  void onShow() override;
  void onDestroy() override { _closeTimer.stop(); }

 private:
  Timer _closeTimer;
};

}  // namespace zq
