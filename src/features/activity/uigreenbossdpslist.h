// Who has hurt the green boss most. It hides when the server has stopped telling.
#pragma once

#include "activity/uigreenbossdpslistauto.h"
#include "common/Timer.h"

namespace zq {

class uigreenbossdpslist final : public uigreenbossdpslistauto<uigreenbossdpslist> {
 public:
  void refresh();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onbutton_switch(const UIObject&) override;

  bool _bCompleteMode = false;
  Timer _updateTimer;
};

}  // namespace zq
