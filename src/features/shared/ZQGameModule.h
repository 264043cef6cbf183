// Whether a feature is open for the player yet: by the role's level, or by any one of its tasks.
#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "shared/shared.enums.h"

namespace zq {

class ZQGameModule final : public Singleton<ZQGameModule> {
 public:
  // `module` is of ZQGameModuleID.
  bool isUnlock(int module) const;
  // 0 for a module without a row.
  int getUnlockLevel(int module) const;
  // Null for a module without a row.
  const std::vector<int>* getUnlockTaskIDs(int module) const;

  // Whether any module waits for the task, and whether it is done.
  bool isUnlockModuleTask(int task) const { return _tasksDone.contains(task); }
  bool isUnlockModuleTaskDone(int task) const;
  void setUnlockModuleTaskDone(int task) { _tasksDone[task] = true; }
  void reset();

 private:
  std::unordered_map<int, bool> _tasksDone;
};

}  // namespace zq
