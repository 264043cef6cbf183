// The definitions of tasks, each read from its files when it is first asked for. Like a table's row, one is
// then valid for the whole run.
#pragma once

#include <memory>
#include <unordered_map>

#include "common/Singleton.h"

namespace zq {

class ZQTaskData;

class ZQTaskManager final : public Singleton<ZQTaskManager> {
 public:
  ZQTaskManager();
  ~ZQTaskManager();
  // Null for no id. Null too, with an error in the log, for a task without a sound file, which is looked for
  // again each time: what runs every frame keeps the answer.
  const ZQTaskData* getTaskData(int task);

 private:
  std::unordered_map<int, std::unique_ptr<ZQTaskData>> _dicCachedTasks;
};
extern template class Singleton<ZQTaskManager>;

}  // namespace zq
