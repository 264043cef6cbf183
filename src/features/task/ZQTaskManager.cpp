/*
 * Loads task definitions on demand and keeps those that pass the checks, keyed by id. A failed
 * load is not stored, so the next call tries the file again.
 */
#include "task/ZQTaskManager.h"

#include "common/Log.h"
#include "common/ZQStreamFile.h"
#include "core/ZQGameClient.h"
#include "task/ZQTaskData.h"

namespace zq {

template class Singleton<ZQTaskManager>;

// Defined here because destroying the map's unique_ptr needs the whole ZQTaskData, which the
// header only declares.
ZQTaskManager::ZQTaskManager() = default;
ZQTaskManager::~ZQTaskManager() = default;

const ZQTaskData* ZQTaskManager::getTaskData(int task) {
  if (task <= 0) return nullptr;
  if (const auto known = _dicCachedTasks.find(task); known != _dicCachedTasks.end())
    return known->second.get();
  ZQStreamFile stream;
  if (!stream.load(ZQGameClient::Instance().getPath(formatText("gameconfig/task/%d.data", task)),
                   Endian::Little)) {
    printError("task data file not found : %d", task);
    return nullptr;
  }
  auto data = std::make_unique<ZQTaskData>();
  // Under another id it would be handed in, walked to and named as another task.
  if (!data->load(stream) || data->getID() != task) {
    printError("task data file damaged : %d", task);
    return nullptr;
  }
  // The map may rehash, but the object stays where it is on the heap, so pointers given out
  // earlier remain valid.
  return (_dicCachedTasks[task] = std::move(data)).get();
}

}  // namespace zq
