#include "task/ZQTaskManager.h"

#include "common/NotBuilt.h"
const ZQTaskData* ZQTaskManager::getTaskData(int task) { NOT_BUILT; }
