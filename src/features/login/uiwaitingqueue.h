// The wait for a full server. The place in the queue is an estimate of our own: from time to time the login
// is sent again, until the server takes it.
#pragma once

#include "common/Timer.h"
#include "login/uiwaitingqueueauto.h"

namespace zq {

class uiwaitingqueue final : public uiwaitingqueueauto<uiwaitingqueue> {
 public:
  void show(double queuenum);
  void refresh();
  double getNextSendInterval() const;

 private:
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }
  void onbutton_cancel(const UIObject&) override;
  void onUpdate();

  double queuenum = 0;  // players ahead
  double _fSendDuration = 0;
  Timer _updateTimer;
};

}  // namespace zq
