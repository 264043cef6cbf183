// Tomorrow's award is announced: a pet shows, and flies onto the main screen's button that will hand it out.
#pragma once

#include "award/uiseconddayauto.h"
#include "common/Timer.h"

namespace zq {

class uisecondday final : public uiseconddayauto<uisecondday> {
 public:
  void onShow() override;
  void onHide() override;
  // Its button may be another item now, or none.
  void onStripChanged();

 private:
  void onInit() override;
  void startMove();
  void onUpdate();

  double INTERVAL_STARTSHOW = 3, INTERVAL_MOVETOEND = 1;
  UIObject _buttonObj;  // hidden until the pet arrives
  double _homePosX = 0, _homePosY = 0, _targetPosX = 0, _targetPosY = 0, _endTime = 0;
  Timer _updateTimer;
};

}  // namespace zq
