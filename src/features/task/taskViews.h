// What the tracker, the journal, the cards and the chat show of a task alike.
#pragma once

#include <string>

#include "host/Dialogs.h"

namespace zq {

class AcceptedTask;
class ZQTaskData;

// Behind the name of its type.
std::string taskLabel(const ZQTaskData& task);
// With its turn in the place of a %d, while the player has it.
std::string taskTitle(const ZQTaskData& task);
// Without its atlas; null for a type that has none. `type` is of TaskConstant.
const char* taskIcon(int type, bool canDone);
// Hidden for a task that has none, or that isn't accepted.
void showTaskIcon(const UIObject& image, const AcceptedTask* accepted);

// What is to be done now, how far the player has come and how much time is left. The task has a definition.
std::string taskProgressText(const AcceptedTask& accepted);
// Whether that text changes with time.
bool isCountingDown(const AcceptedTask& accepted);

struct TaskRewardControls {
  UIObject exp, skillExp, money, lockGold, items;
  const char* cell = nullptr;  // the child of a row that is the item's cell; the row itself without one
};
void showTaskRewards(const ZQTaskData& task, const TaskRewardControls& controls);

}  // namespace zq
