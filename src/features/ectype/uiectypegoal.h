// The goals for a client-run dungeon's stars, and how near each is.
#pragma once

#include <vector>

#include "common/Timer.h"
#include "ectype/uiectypegoalauto.h"

namespace zq {

class uiectypegoal final : public uiectypegoalauto<uiectypegoal> {
 public:
  // The UI mode puts it up before the dungeon has begun, and once more after that.
  void show() { showOrRedraw(); }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onUpdate();

  std::vector<std::optional<double>> _drawn;  // each goal's value
  Timer _updateTimer;
};

}  // namespace zq
