// Introduces both teams as a battle begins.
#pragma once

#include "activity/uiwhitebossversusauto.h"
#include "common/Timer.h"

namespace zq {

class uiwhitebossversus final : public uiwhitebossversusauto<uiwhitebossversus> {
 public:
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  Timer _updateTimer;
};

}  // namespace zq
