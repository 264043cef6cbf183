// The bar that the player watches while the client starts. The host has the dialog on screen from its own
// start-up; the login screen closes it.
#pragma once

#include "common/Timer.h"
#include "login/uiupdateauto.h"

namespace zq {

class uiupdate final : public uiupdateauto<uiupdate> {
 public:
  void start();
  void close();

 private:
  void update();

  double _startTime = 0;
  Timer _timer;
};

}  // namespace zq
