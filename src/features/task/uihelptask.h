// A picture that explains tasks, for five seconds.
#pragma once

#include "common/Timer.h"
#include "task/uihelptaskauto.h"

class uihelptask final : public uihelptaskauto<uihelptask> {
 public:
  void onShow() override;
  void onHide() override { _closeTimer.stop(); }

 private:
  Timer _closeTimer;
};
