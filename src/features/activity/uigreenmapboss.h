// The green boss's panel: who is up and on which lines, or how long until the next.
#pragma once

#include "activity/uigreenmapbossauto.h"
#include "common/Timer.h"
#include "core/Throttle.h"

namespace zq {

class uigreenmapboss final : public uigreenmapbossauto<uigreenmapboss> {
 public:
  // It opens with the server's answer.
  void show();
  void refresh();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onbutton_go(const UIObject&) override;
  void onbutton_switchline(int line);
  bool showBoss();
  void showWaiting();
  void showLines();
  void refreshTime();

  int _iOpenTime = 0;  // a minute of the day; 0 when no more come today
  Throttle _fReqInfoTime;
  Timer _updateTimer;
};

}  // namespace zq
