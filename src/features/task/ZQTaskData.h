#pragma once

#include "task/ZQTaskDataFulfil.h"

class ZQTaskData {
 public:
  int getID() const;
  ZQTaskDataFulfil getFulfil() const;
  int getType() const;  // of TaskConstant
};
