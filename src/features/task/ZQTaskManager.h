#pragma once

#include "common/Singleton.h"

class ZQTaskData;

class ZQTaskManager final : public Singleton<ZQTaskManager> {
 public:
  // Null for a task without a file.
  const ZQTaskData* getTaskData(int task);
};
