// A task's card, on which it is taken or handed in. The server's answer closes it.
#pragma once

#include "task/uitasktakeauto.h"

namespace zq {

class uitasktake final : public uitasktakeauto<uitasktake> {
 public:
  // The state is eTaskCanAccept or eTaskCanDone of ETaskState. False when the task does without its card.
  bool show(int task, int state);
  void refresh();
  void tryToFulfilTask();

  bool IsCover() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  void onbutton_take(const UIObject&) override;
  void onbutton_fulfil(const UIObject&) override { tryToFulfilTask(); }
  void onbutton_close(const UIObject&) override { SetShow(false); }

  int _taskID = 0, _taskState = 0;
};

}  // namespace zq
