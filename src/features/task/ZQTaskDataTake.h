// Who gives a task, and to whom.
#pragma once

#include "task/TaskArea.h"

namespace zq {

class ZQTaskDataTake : public TaskArea {
 public:
  void load(ZQStreamFile& stream);

  int getMode() const { return _nMode; }  // eAcceptMode of TaskConstant
  int getNpcID() const { return _nNpcId; }
  int getLevelMin() const { return _nLevelMin; }
  int getLevelMax() const { return _nLevelMax; }

 private:
  int _nMode = 0, _nNpcId = 0, _nLevelMin = 0, _nLevelMax = 0;
};

}  // namespace zq
