// The toast that tells what was bought in the mall.
#pragma once

#include "common/Timer.h"
#include "trade/uimallbuydoneauto.h"

namespace zq {

class uimallbuydone final : public uimallbuydoneauto<uimallbuydone> {
 public:
  void show(const std::string& text);
  void onShow() override;
  void onDestroy() override { _closeTimer.stop(); }

 private:
  std::string _strItemName;
  Timer _closeTimer;
};

}  // namespace zq
