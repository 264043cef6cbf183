// Covers the screen while a scene loads: its picture, a tip and a bar. It closes itself when all is there,
// and says so with the event UILoadingFinish.
#pragma once

#include "common/Timer.h"
#include "world/uiloadingauto.h"

namespace zq {

class uiloading final : public uiloadingauto<uiloading> {
 public:
  // Starts the screen anew when it shows already.
  void show();
  void hide();

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void refresh();
  void showTip();
  void onUpdate();
  void showProgress();
  bool isFinished() const;

  double _iStartTime = 0;
  double _closeTime = 0;  // not before this
  double _lastProgress = 0;
  Timer _updateTimer;
};

}  // namespace zq
