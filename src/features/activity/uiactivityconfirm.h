// A room is ready: the player has some seconds to enter it.
#pragma once

#include "activity/uiactivityconfirmauto.h"
#include "common/Timer.h"

namespace zq {

struct ZQCsvDayactivity;

class uiactivityconfirm final : public uiactivityconfirmauto<uiactivityconfirm> {
 public:
  void show(int activity);
  // After a change of the UI's state, if there is still time.
  void autoShow();
  // The match is no longer pending.
  void close();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { leave(false); }
  void onbutton_close(const UIObject&) override { leave(false); }
  void update();
  void leave(bool timeUp);
  double secondsLeft() const;

  const ZQCsvDayactivity* _activityCsv = nullptr;  // null when no match is pending
  double _fStartTime = 0;
  Timer _updateTimer;
};

}  // namespace zq
