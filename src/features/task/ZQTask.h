#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "protocol/messages.h"

class AcceptedTask;
class ZQTaskData;

class ZQTask final : public Singleton<ZQTask> {
 public:
  void reset();
  void update();
  void stopCollect();
  // How it shows, of TaskConstant; nothing when there is no such plot.
  std::optional<int> showDialog(int plot);
  // The player's choice in a box that the server opened: 1 for OK, 2 for Cancel.
  void reqSelectUIButton(int button);

  void onShowDefaultUINtfG2C(const ShowDefaultUINtfG2C& msg);
  void onFullScreenDialogNtfG2C(const FullScreenDialogNtfG2C& msg);
  void onMessageBoxNtfG2C(const MessageBoxNtfG2C& msg);
  void onTaskListAckG2C(const TaskListAckG2C& msg);
  void onTaskNpcAckG2C(const TaskNpcAckG2C& msg);
  void onTaskAcceptAckG2C(const TaskAcceptAckG2C& msg);
  void onTaskCancelAckG2C(const TaskCancelAckG2C& msg);
  void onTaskDoneAckG2C(const TaskDoneAckG2C& msg);
  void onTaskUpdateTaskNtfG2C(const TaskUpdateTaskNtfG2C& msg);
  void onTaskDialogQuestionNtfG2C(const TaskDialogQuestionNtfG2C& msg);
  void onOpenDialogNtfG2C(const OpenDialogNtfG2C& msg);
  void onTaskNpcStateNtfG2C(const TaskNpcStateNtfG2C& msg);
  void onUpdateTaskOfOpenSystemNtfG2C(const UpdateTaskOfOpenSystemNtfG2C& msg);
  void onScrollButtonNtfG2C(const ScrollButtonNtfG2C& msg);
  void onShowTaskScrollNextTurnNtfG2C(const ShowTaskScrollNextTurnNtfG2C& msg);
  void onShowTaskChapterNtfG2C(const ShowTaskChapterNtfG2C& msg);
  void onDoTaskSeekPosNtfG2C(const DoTaskSeekPosNtfG2C& msg);
  void onMapChangeStart();
  void onMapChangeFinish();
  void reqTaskNpc(int npc, bool byClick);
  void playNpcSound(int npc);
  void startCollect(std::optional<std::int64_t> target = std::nullopt);
  void onClearForbidMask();
  void setBusy(bool busy, bool atOnce = false);
  void onActorMainCutPath();
  std::vector<const ZQTaskData*> getTaskDatas(int type, int state);
  const AcceptedTask* getAcceptedTask(int task);
  bool isTaskAccepted(int task);

  // The mark that the server last gave an NPC: bits of ENpcTaskState, and the task.
  struct NpcState {
    int state = 0;
    int task = 0;
  };
  std::optional<NpcState> getNpcState(std::int64_t npc);
  void reqNpcScript(int npc, int request);
  // Whether an accepted task collects this item and has enough of it.
  bool isTaskFinishItem(int item);
};
