// An officer's button that calls the league together, in a big form and a small one.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "league/uileaguecallauto.h"

namespace zq {

class uileaguecall final : public uileaguecallauto<uileaguecall> {
 public:
  void refresh();
  void onShow() override;
  void onHide() override { _timer.stop(); }

 private:
  void startTimer();
  void updateTime();
  void onbutton_call(const UIObject&) override;
  void onbutton_reduce(const UIObject&) override;
  void onbutton_call_common(const UIObject&) override;

  Timer _timer;
  std::optional<double> _iStartTime;  // since when the small form shows its cool-down
};

}  // namespace zq
