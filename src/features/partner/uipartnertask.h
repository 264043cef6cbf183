// The expeditions on three tabs, new, running and finished; a fourth shows the libraries.
#pragma once

#include "common/Timer.h"
#include "partner/uipartnertaskauto.h"

namespace zq {

class TaskCard;
class ZQPartnerTaskData;

struct EUIPartnerTask {
  enum Value { Tasknew = 1, Tasking, Finish, Lib };
};

class uipartnertask final : public uipartnertaskauto<uipartnertask> {
 public:
  void refresh();
  void refreshRedpoint();

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _updateTimer.stop(); }

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override;
  void onbutton_getreward(const UIObject&) override;
  void ontoggle_tasknew(const UIObject& toggle) override { onTab(toggle, EUIPartnerTask::Tasknew); }
  void ontoggle_tasking(const UIObject& toggle) override { onTab(toggle, EUIPartnerTask::Tasking); }
  void ontoggle_finish(const UIObject& toggle) override { onTab(toggle, EUIPartnerTask::Finish); }
  void ontoggle_lib(const UIObject& toggle) override { onTab(toggle, EUIPartnerTask::Lib); }
  void onTab(const UIObject& toggle, int tab);
  static void onButtonNew(int task);

  // With the tasks of the current tab; `fill` adds what that tab shows of each.
  void fillList(const UIObject& list, const char* noneText,
                const std::function<void(const TaskCard&, const ZQPartnerTaskData&)>& fill);
  void refreshNewTask();
  void refreshTasking();
  void refreshFinish();
  void refreshTaskCount();
  void update();

  int _epartnertask = EUIPartnerTask::Tasknew;
  Timer _updateTimer, _refreshTimer;
};

}  // namespace zq
