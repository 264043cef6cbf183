// The definition of a task: the five sections of its data file, and its texts, which are read when the first
// is asked for.
#pragma once

#include <optional>

#include "task/ZQTaskDataAward.h"
#include "task/ZQTaskDataBase.h"
#include "task/ZQTaskDataDialog.h"
#include "task/ZQTaskDataFailed.h"
#include "task/ZQTaskDataFulfil.h"
#include "task/ZQTaskDataTake.h"

namespace zq {

class ZQTaskData {
 public:
  // False for a file that is too short.
  bool load(ZQStreamFile& stream);

  const ZQTaskDataBase& getBase() const { return _base; }
  const ZQTaskDataTake& getTake() const { return _take; }
  const ZQTaskDataFailed& getFailed() const { return _failed; }
  const ZQTaskDataFulfil& getFulfil() const { return _fulfil; }
  const ZQTaskDataAward& getAward() const { return _award; }
  const ZQTaskDataDialog& getDialog() const;

  int getID() const { return _base.getID(); }
  int getType() const { return _base.getType(); }  // of TaskConstant
  bool getAutoPathFind() const { return _base.getAutoPathFind(); }
  bool getTalkTask() const { return _base.getTalkTask(); }
  bool getRunScript() const { return _base.getRunScript(); }
  bool getPathFindAfterAccept() const { return _base.getPathFindAfterAccept(); }
  bool getPathFindAfterComplete() const { return _base.getPathFindAfterComplete(); }
  double getTimeLimit() const { return _failed.getTimeLimit(); }
  double getAutoCompleteTime() const { return _fulfil.getAutoCompleteTime(); }
  const std::string& getName() const { return getDialog().getName(); }
  // `kind` is an eDlgType of TaskConstant.
  bool hasDialog(int kind) const;

 private:
  ZQTaskDataBase _base;
  ZQTaskDataTake _take;
  ZQTaskDataFailed _failed;
  ZQTaskDataFulfil _fulfil;
  ZQTaskDataAward _award;
  mutable std::optional<ZQTaskDataDialog> _dialog;
};

}  // namespace zq
