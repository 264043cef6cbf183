// The two duellists face each other for a moment before they fight.
#pragma once

#include "arena/uipvpshowauto.h"
#include "common/Timer.h"

namespace zq {

class uipvpshow final : public uipvpshowauto<uipvpshow> {
 public:
  void show() { showOrRedraw(); }
  void onShow() override;
  void onHide() override { _delayTimer.stop(); }

 private:
  void _refresh();
  void _closeui();

  Timer _delayTimer;
};

}  // namespace zq
