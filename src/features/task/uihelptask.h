// A picture that explains tasks, for five seconds.
#pragma once

#include "common/Timer.h"
#include "task/uihelptaskauto.h"

namespace zq {

class uihelptask final : public uihelptaskauto<uihelptask> {
 public:
  void onShow() override;
  void onHide() override { _closeTimer.stop(); }

 private:
  Timer _closeTimer;
};

}  // namespace zq
