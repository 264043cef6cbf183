// A task that somebody has linked in the chat.
#pragma once

#include "task/uitaskwatchingauto.h"

namespace zq {

class ZQTaskData;

class uitaskwatching final : public uitaskwatchingauto<uitaskwatching> {
 public:
  // `finishcount` is 1 when he could hand it in. A task that this client doesn't know shows nothing.
  void show(int task, int finishcount);
  void onShow() override;

 private:
  const ZQTaskData* _task = nullptr;
  bool _canDone = false;
};

}  // namespace zq
