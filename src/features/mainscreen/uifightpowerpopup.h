// Counts the fight power up when it has risen, and goes by itself.
#pragma once

#include "common/Timer.h"
#include "mainscreen/uifightpowerpopupauto.h"

namespace zq {

class uifightpowerpopup final : public uifightpowerpopupauto<uifightpowerpopup> {
 public:
  void show(int before, int now);

  void onShow() override { refresh(); }
  void onHide() override;

 private:
  void refresh();
  void update();

  std::int64_t _iOldFightPower = 0, _iNewFightPower = 0;
  double _fStartTime = 0;
  double _fUpdateSpeed = 0;  // power a second
  Timer _updateTimer;
};

}  // namespace zq
