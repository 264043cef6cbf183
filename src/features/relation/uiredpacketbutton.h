// Pops up for a while when red packets are given out, and picks the oldest.
#pragma once

#include "common/Timer.h"
#include "relation/uiredpacketbuttonauto.h"

namespace zq {

class uiredpacketbutton final : public uiredpacketbuttonauto<uiredpacketbutton> {
 public:
  void show();
  // Its time begins anew.
  void refresh();
  void onShow() override;
  void onHide() override;

 private:
  void onbutton_open(const UIObject&) override;

  double _startTime = 0;
  Timer _timer;
};

}  // namespace zq
