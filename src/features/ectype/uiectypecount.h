// The time that a dungeon has left, in four digits.
#pragma once

#include "common/Timer.h"
#include "ectype/uiectypecountauto.h"

namespace zq {

class uiectypecount final : public uiectypecountauto<uiectypecount> {
 public:
  // The UI mode puts it up before a client-run dungeon has begun, and once more after that.
  void show() { showOrRedraw(); }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onUpdate();

  Timer _updateTimer;
};

}  // namespace zq
