// The player's tasks as the server reports them, and what the client does about them: it talks to NPCs, walks
// to where a task goes on, gathers, and offers what can be done in a task's area. The server decides every
// state.
#pragma once

#include <cstdint>
#include <optional>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/task_protocol_fwd.h"
#include "task/AcceptedTask.h"

namespace zq {

struct ZQCsvNpc;

// As the servers tell it to whoever enters the world, and what follows from it.
struct ToldTasks {
  // The mark that the server last gave an NPC: bits of ENpcTaskState, and the task.
  struct NpcState {
    int state = 0;
    int task = 0;
  };

  int nSelectedTaskID = 0, nHighLightTaskID = 0;
  bool bShowScroll = false;
  int nScrollTimes = 0;
  bool bAutoShowMPTips = true;

 protected:
  std::vector<AcceptedTask> _listAcceptedTask;
  std::vector<int> _listAcceptableTaskID;
  // Those whose goal has been reached once: what happens then doesn't happen again.
  std::unordered_set<int> _listKnownCanDoneTaskID;
  std::unordered_set<int> _dicDoneTaskIDs, _dicNoCompleteImageTasks;
  std::unordered_map<std::int64_t, NpcState> _dicNpcState;

  int _nNpcCsvID = 0;  // talked to last, unless the player has left since

  bool _bIsBusy = false;
  // Walks that wait: for a dialog or a flight, for a skill, for the delay.
  int _nCachedPathFindTaskID = 0, _nCachedSkillPathFindTaskID = 0, _nDelayPathFindTaskID = 0;
  std::optional<double> _fDelayPathFindStartTime;

  bool _bCollectStarted = false;
  int _nCollectCsvID = 0, _nCollectTaskID = 0, _nCollectNeedNum = 0, _nCollectCurNum = 0;
  std::optional<double> _fCollectionStartTime;
  double _fCollectionDuration = 0;
  std::int64_t _nTargetActorID = 0;
  int _nInteractTaskID = 0;
};

class ZQTask final : public Singleton<ZQTask>, public ToldTasks {
 public:
  void reset() { static_cast<ToldTasks&>(*this) = {}; }
  void forgetRole() { bReqByClickActor = false; }
  void update();
  void onMapChangeStart();
  void onMapChangeFinish();

  // ---- state
  // In the order of their list. The type and the state are of TaskConstant.
  std::vector<const ZQTaskData*> getTaskDatas(int type, int state) const;
  // It lasts until the server's next word on tasks.
  const AcceptedTask* getAcceptedTask(int task) const;
  bool isTaskAccepted(int task) const { return getAcceptedTask(task) != nullptr; }
  bool isTaskAcceptable(int task) const;
  // Since the role came into the world, or named by the server as one that opens a feature.
  bool isTaskDone(int task) const { return _dicDoneTaskIDs.contains(task); }
  bool hasScrollTask() const;
  bool canShowCompleteImage(int task) const { return !_dicNoCompleteImageTasks.contains(task); }
  // Whether an accepted task wants more of the item than the bag holds.
  bool isTaskNeedItem(int item) const;
  // Whether an accepted task wants the item, and hasn't counted more of it than it wants.
  bool isTaskFinishItem(int item) const;
  // The task scrolls in the bag that suit the role's level, the best first.
  static std::vector<int> getUsableScrolls();
  // False when the bag holds none.
  static bool useScroll(int item);

  std::optional<NpcState> getNpcState(std::int64_t npc) const;

  void reqAcceptTask(int task);
  void reqTaskCancel(int task);
  void reqFulfilTask(int task, const std::vector<UInt64>& items = {});

  void onTaskListAckG2C(const TaskListAckG2C& msg);
  void onTaskUpdateTaskNtfG2C(const TaskUpdateTaskNtfG2C& msg);
  void onTaskAcceptAckG2C(const TaskAcceptAckG2C& msg);
  void onTaskCancelAckG2C(const TaskCancelAckG2C& msg);
  void onTaskDoneAckG2C(const TaskDoneAckG2C& msg);
  void onUpdateTaskOfOpenSystemNtfG2C(const UpdateTaskOfOpenSystemNtfG2C& msg);
  void onTaskNpcStateNtfG2C(const TaskNpcStateNtfG2C& msg);
  void onScrollButtonNtfG2C(const ScrollButtonNtfG2C& msg);
  void onShowTaskScrollNextTurnNtfG2C(const ShowTaskScrollNextTurnNtfG2C& msg);

  // ---- talks and what the server has to tell. NPCs go by their table ids.
  void reqTaskNpc(int npc, bool byClick);
  // The answer that is on its way would stop whoever is led on.
  void forgetTalk() { _nNpcCsvID = 0; }
  // The last talk began with a touch on the NPC, who has greeted the player: its lines have no voice. It may
  // go on after a lost connection.
  bool bReqByClickActor = false;
  void reqNpcScript(int npc, int request);
  void reqDialogAnswer(int round, int answer, int task);
  void reqRunTaskScript(int task);
  // The player's choice in a box that the server opened: 1 for OK, 2 for Cancel.
  void reqSelectUIButton(int button);
  void playNpcSound(int npc);
  void stopNpcSound();
  // How it shows, of TaskConstant; nothing when there is no such plot.
  std::optional<int> showDialog(int plot, std::optional<int> task = std::nullopt);
  // The way from an NPC's words to the task's card. True when a dialog now waits for the player.
  bool startTake(const ZQTaskData& task);
  bool startHandIn(const ZQTaskData& task);
  // Without an NPC: at once, or true when the task has a plot that comes first.
  bool handInOnSpot(int task);

  void onTaskNpcAckG2C(const TaskNpcAckG2C& msg);
  void onOpenDialogNtfG2C(const OpenDialogNtfG2C& msg);
  void onFullScreenDialogNtfG2C(const FullScreenDialogNtfG2C& msg);
  void onShowTaskChapterNtfG2C(const ShowTaskChapterNtfG2C& msg);
  void onMessageBoxNtfG2C(const MessageBoxNtfG2C& msg);
  void onShowDefaultUINtfG2C(const ShowDefaultUINtfG2C& msg);
  void onTaskDialogQuestionNtfG2C(const TaskDialogQuestionNtfG2C&) {}

  // ---- walks. While a dialog keeps the player busy they are held back; its end lets the last one go.
  void setBusy(bool busy, bool atOnce = false);
  // After a moment.
  void pathFindTask(int task);
  // The player's own wish, which ends the following of a leader.
  void pathFindImmediately(int task);
  void pathFindMainTask();
  void pathFindCachedTask();
  // No walk is remembered once it has begun, so its end changes nothing.
  void onActorMainCutPath() {}
  void onClearForbidMask();
  void onDoTaskSeekPosNtfG2C(const DoTaskSeekPosNtfG2C& msg);

  // ---- gathering, and areas
  void startCollect(std::optional<std::int64_t> target = std::nullopt);
  void stopCollect();
  void setInteractTaskID(int task) { _nInteractTaskID = task; }

 private:
  // What the entries of one update come to.
  struct Changes {
    double now = 0;
    bool live = false, reorder = false;
    int walkTask = 0;
  };
  void applyUpdate(const TaskUpdateInfo& info, Changes& changes);
  void wantWalk(int task, Changes& changes);
  AcceptedTask* findAccepted(int task);
  void removeAccepted(int task);
  void sortAccepted();
  void sortAcceptable();

  // Whether the NPC has a task to give or to take back.
  bool takeNpcTasks(const TaskNpcAckG2C& msg);
  // Whether a dialog now waits for the player; nothing when no task is this NPC's.
  std::optional<bool> offerTask(const ZQCsvNpc& npc, const std::vector<int>& script);

  // Unlike setBusy, it lets no walk go.
  void holdWalks(bool hold);
  // Of ETaskAction; nothing when the walk was refused.
  std::optional<int> pathFind(int task);
  int goToGoal(const AcceptedTask& accepted, const ZQTaskData& task);
  void enterManorsToClean() const;
  void updateCollect();
  void updateInteract();

  std::optional<int> _nSoundID;
};
extern template class Singleton<ZQTask>;

}  // namespace zq
