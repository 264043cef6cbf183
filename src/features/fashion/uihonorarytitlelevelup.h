// The show after a raise of the title: the old picture and the new, then the role in its level-up action.
#pragma once

#include "common/Timer.h"
#include "fashion/uihonorarytitlelevelupauto.h"

namespace zq {

class uihonorarytitlelevelup final : public uihonorarytitlelevelupauto<uihonorarytitlelevelup> {
 public:
  void show() { showOrRedraw(); }
  void onShow() override;
  void onHide() override;

 private:
  void showRole();

  Timer _roleTimer, _idleTimer;
};

}  // namespace zq
