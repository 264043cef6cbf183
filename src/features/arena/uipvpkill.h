// A short banner for a kill or an assist.
#pragma once

#include "arena/uipvpkillauto.h"
#include "common/Timer.h"

namespace zq {

class uipvpkill final : public uipvpkillauto<uipvpkill> {
 public:
  void show(bool killed);
  void onShow() override { refresh(); }
  void onHide() override { _timer.stop(); }

 private:
  void refresh();
  void delayClose();

  bool bShowKill = false;
  Timer _timer;
};

}  // namespace zq
