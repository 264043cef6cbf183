#pragma once

#include "task/ZQTaskDataDialog.h"
#include "task/ZQTaskDataFulfil.h"

class ZQTaskData {
 public:
  int getID() const;
  ZQTaskDataDialog getDialog() const;
  ZQTaskDataFulfil getFulfil() const;
  int getType() const;  // of TaskConstant
};
