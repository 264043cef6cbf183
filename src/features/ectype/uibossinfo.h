// The card that introduces a boss.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "ectype/uibossinfoauto.h"

namespace zq {

class uibossinfo final : public uibossinfoauto<uibossinfo> {
 public:
  // It has no button: without a row it doesn't show, and without seconds it stays until it is closed.
  void show(int index, std::optional<double> seconds);
  void onShow() override;
  void onHide() override { _timer.stop(); }

 private:
  int _nCsvid = 0;
  std::optional<double> _fShowTime;
  Timer _timer;
};

}  // namespace zq
