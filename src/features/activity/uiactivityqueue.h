// Shows while the player waits in the queue for a room, which he can leave after a few seconds.
#pragma once

#include <string>

#include "activity/uiactivityqueueauto.h"
#include "common/Timer.h"

namespace zq {

struct ZQCsvDayactivity;

class uiactivityqueue final : public uiactivityqueueauto<uiactivityqueue> {
 public:
  void show(int activity);
  // After a change of the UI's state, if he is still waiting.
  void autoShow();
  // He is in no queue any more.
  void close();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onbutton_cancel(const UIObject&) override;
  void begin();
  void update();

  const ZQCsvDayactivity* _activityCsv = nullptr;  // null outside a queue
  double _fStartTime = 0;
  int _nUpdateCount = 0;
  std::string _strQueue;
  bool _bReactiveCancel = false;
  Timer _updateTimer;
};

}  // namespace zq
