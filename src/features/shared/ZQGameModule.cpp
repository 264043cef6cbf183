/*
 * Decides from the unlock table whether a module is open, trying the role's level first and the
 * record of done tasks second. reset enters the tasks of the table as not done, and
 * setUnlockModuleTaskDone marks them later, so reset has to come before the tasks are reported.
 */
#include "shared/ZQGameModule.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "csvtable/ZQCsvUnlockmodule.h"
#include "shared/shared.enums.h"

namespace zq {

bool ZQGameModule::isUnlock(int module) const {
  const int level = ZQActorMain::Instance().getLevel();
  const auto* row = ZQCsvUnlockmoduleManager::Instance().getDataByID(module);
  if (!row) {
    printError("ZQGameModule csv nil%d", module);
    return false;
  }
  // A level of 0 in the row means that level alone doesn't open the module. With 30, a role opens
  // it at exactly 30.
  if (row->iUnlockLevel > 0 && level >= row->iUnlockLevel) return true;
  return std::any_of(row->listIUnlockTask.begin(), row->listIUnlockTask.end(),
                     [this](int task) { return task > 0 && isUnlockModuleTaskDone(task); });
}

int ZQGameModule::getUnlockLevel(int module) const {
  const auto* row = ZQCsvUnlockmoduleManager::Instance().getDataByID(module);
  return row ? row->iUnlockLevel : 0;
}

const std::vector<int>* ZQGameModule::getUnlockTaskIDs(int module) const {
  const auto* row = ZQCsvUnlockmoduleManager::Instance().getDataByID(module);
  return row ? &row->listIUnlockTask : nullptr;
}

bool ZQGameModule::isUnlockModuleTaskDone(int task) const {
  const auto at = _tasksDone.find(task);
  return at != _tasksDone.end() && at->second;
}

void ZQGameModule::reset() {
  for (const EnumMember& module : ZQGameModuleID::members())
    if (const auto* tasks = getUnlockTaskIDs(module.value))
      for (int task : *tasks) _tasksDone[task] = false;
}

}  // namespace zq
