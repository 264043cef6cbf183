// The banner at the end of a fight.
#pragma once

#include "common/Timer.h"
#include "ui/uiwinorloseauto.h"

namespace zq {

class uiwinorlose final : public uiwinorloseauto<uiwinorlose> {
 public:
  // 1 for a win, 2 for a loss.
  void show(int type);

  void onShow() override { refresh(); }
  void onHide() override { _timer.stop(); }

 private:
  void refresh();

  int _nType = 0;
  Timer _timer;
};

}  // namespace zq
