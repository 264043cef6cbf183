// Tells a dancer for some seconds which of the two groups is his.
#pragma once

#include "activity/uinoticenumberauto.h"
#include "common/Timer.h"

namespace zq {

class uinoticenumber final : public uinoticenumberauto<uinoticenumber> {
 public:
  void show(int group);
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  int _nGroupid = 0;
  Timer _updateTimer;
};

}  // namespace zq
