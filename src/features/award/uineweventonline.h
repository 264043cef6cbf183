// The hub's page of the awards for time online.
#pragma once

#include "award/OnlineAwardView.h"
#include "award/uineweventonlineauto.h"
#include "common/Timer.h"

namespace zq {

class uineweventonline final : public uineweventonlineauto<uineweventonline> {
 public:
  void refresh();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }
  bool getRedpoint(int) const override;

 private:
  void onInit() override { _view.bind(*this); }

  OnlineAwardView _view;
  Timer _updateTimer;
};

}  // namespace zq
