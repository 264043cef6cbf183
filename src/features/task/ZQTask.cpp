// The lists of tasks, and the server's words on them.
#include "task/ZQTask.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQCsvMonster.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "equip/ZQLegendWeapon.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/task_protocol.h"
#include "shared/ZQGameModule.h"
#include "skill/ZQAutoCombat.h"
#include "task/ZQCsvTaskChapter.h"
#include "task/ZQNoviceManager.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/ZQTaskPlay.h"
#include "task/uitaskarea.h"
#include "task/uitaskchapter.h"
#include "task/uitaskmain.h"
#include "task/uitaskscrollbag.h"
#include "task/uitasktake.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uiscreeneffect.h"

namespace zq {

// The one instantiation that the extern declaration in the header relies on; without it the files
// that use the singleton wouldn't link.
template class Singleton<ZQTask>;

namespace {

// Null when there is no data for the id, so callers test it before use.
const ZQTaskData* definition(int task) { return ZQTaskManager::Instance().getTaskData(task); }

// Other types, and tasks without a file, share the last place.
std::ptrdiff_t rankOf(const ZQTaskData* task) {
  // The place in this array is the rank: Main gives 0 and Scroll 7, while a type that isn't found
  // and a null task both give 8.
  static constexpr int kOrder[] = {TaskConstant::eTaskTypeMain,     TaskConstant::eTaskFaction,
                                   TaskConstant::eTaskGuideSpecial, TaskConstant::eTaskTypeCampaign,
                                   TaskConstant::eTaskTypeTalent,   TaskConstant::eTaskGuide,
                                   TaskConstant::eTaskTypeLateral,  TaskConstant::eTaskScroll};
  return task ? std::ranges::find(kOrder, task->getType()) - kOrder : std::ssize(kOrder);
}

void copyProgress(const TaskUpdateInfo& info, AcceptedTask& task) {
  task.setTaskState(info.taskstate());
  task.setUsedTime(info.usedtime());
  task.setNeedMonster(info.needmonster());
  task.setNeedItem(info.needitem());
  task.setLoopNum(info.loopnum());
  task.setMaxLoopNum(info.maxloopnum());
  // A field that the message lacks clears the old value, so that a manor from an earlier round
  // doesn't linger.
  task.needmanorid = info.has_needmanorid() ? std::optional(info.needmanorid()) : std::nullopt;
  task.needmanorownername =
      info.has_needmanorownername() ? std::optional(info.needmanorownername()) : std::nullopt;
  task.manorownerid = info.has_manorownerid() ? std::optional(info.manorownerid().value()) : std::nullopt;
}

void tellDropProgress(const ZQTaskDataFulfil& fulfil, int count) {
  const ZQItem* item = ZQItemManager::Instance().getItem(fulfil.getDropItemID());
  if (item && count > 0)
    notify("TaskFormat_Progress", item->getBase().strName, count, fulfil.getDropItemCount());
}

bool isCollection(int monster) {
  const auto* row = ZQCsvMonsterManager::Instance().getDataByMonsterID(monster);
  return row && row->iMonsterType == EMonsterType::Collection;
}

}  // namespace

// eTaskMax stands for every type. Tasks without data are left out, and a state other than the two
// below gives an empty list.
std::vector<const ZQTaskData*> ZQTask::getTaskDatas(int type, int state) const {
  std::vector<const ZQTaskData*> tasks;
  const auto add = [&](const ZQTaskData* task) {
    if (task && (type == TaskConstant::eTaskMax || task->getType() == type)) tasks.push_back(task);
  };
  if (state == TaskConstant::STATE_ACCEPTED)
    for (const AcceptedTask& task : _listAcceptedTask) add(task.getData());
  if (state == TaskConstant::STATE_ACCEPTABLE)
    for (const int task : _listAcceptableTaskID) add(definition(task));
  return tasks;
}

// The pointer leads into the vector, so adding, erasing or sorting tasks makes it stale.
const AcceptedTask* ZQTask::getAcceptedTask(int task) const {
  const auto at = std::ranges::find(_listAcceptedTask, task, &AcceptedTask::getTaskID);
  return at == _listAcceptedTask.end() ? nullptr : &*at;
}

// The cast only gives back the write access that this non-const method has to its own list anyway.
AcceptedTask* ZQTask::findAccepted(int task) { return const_cast<AcceptedTask*>(getAcceptedTask(task)); }

bool ZQTask::isTaskAcceptable(int task) const { return std::ranges::count(_listAcceptableTaskID, task) > 0; }

bool ZQTask::hasScrollTask() const {
  return !getTaskDatas(TaskConstant::eTaskScroll, TaskConstant::STATE_ACCEPTED).empty();
}

bool ZQTask::isTaskNeedItem(int item) const {
  return std::ranges::any_of(_listAcceptedTask, [item](const AcceptedTask& task) {
    if (!task.getData()) return false;
    const ZQTaskDataFulfil& fulfil = task.getData()->getFulfil();
    // Compares with the count on the client's side, while isTaskFinishItem uses the count that the
    // server sent. With 5 wanted and 5 reached in both, this is false and the other still true.
    return fulfil.getPackItemID() == item && fulfil.getPackItemCount() > fulfil.getCurPackItemCount();
  });
}

bool ZQTask::isTaskFinishItem(int item) const {
  return std::ranges::any_of(_listAcceptedTask, [item](const AcceptedTask& task) {
    if (!task.getData()) return false;
    const ZQTaskDataFulfil& fulfil = task.getData()->getFulfil();
    return fulfil.getPackItemID() == item && fulfil.getPackItemCount() >= task.getNeedItem();
  });
}

std::vector<int> ZQTask::getUsableScrolls() {
  const int level = ZQActorMain::Instance().getLevel();
  std::vector<int> scrolls;
  // The ids run downwards, which puts the highest first; onShowTaskScrollNextTurnNtfG2C offers
  // just that one. The recycle level is excluded: with a limit of 30 and recycling at 40, the
  // scroll suits levels 30 to 39.
  for (int id = TaskConstant::ScrollItemBeginID; id >= TaskConstant::ScrollItemEndID; --id) {
    const ZQItem* item = ZQItemManager::Instance().getItem(id);
    if (item && level >= item->getBase().iLimitLevel && level < item->getBase().iAutoRecycleLevel &&
        ZQPackageMain::Instance().getItemNumber(id) > 0)
      scrolls.push_back(id);
  }
  return scrolls;
}

bool ZQTask::useScroll(int item) {
  const ItemData stack = ZQPackageMain::Instance().getItemByItemID(item);
  if (!stack) return false;
  ZQPackageMain::Instance().doItemUseOperation(stack.guid(), 1);
  return true;
}

std::optional<ZQTask::NpcState> ZQTask::getNpcState(std::int64_t npc) const {
  const auto at = _dicNpcState.find(npc);
  return at == _dicNpcState.end() ? std::nullopt : std::optional(at->second);
}

void ZQTask::reqAcceptTask(int task) {
  TaskAcceptReqC2G req;
  req.set_taskid(task);
  send(req);
}

void ZQTask::reqTaskCancel(int task) {
  TaskCancelReqC2G req;
  req.set_taskid(task);
  send(req);
}

void ZQTask::reqFulfilTask(int task, const std::vector<UInt64>& items) {
  TaskDoneReqC2G req;
  req.set_taskid(task);
  for (const UInt64& item : items) req.add_itemlist(item);
  req.set_optionalindex(0);
  send(req);
}

// A task that is taken again starts anew, also in what has been seen of it.
void ZQTask::removeAccepted(int task) {
  std::erase_if(_listAcceptedTask, [task](const AcceptedTask& one) { return one.getTaskID() == task; });
  // Otherwise the insert in applyUpdate would fail when the task reaches its goal a second time,
  // and its walk and its help would not come.
  _listKnownCanDoneTaskID.erase(task);
}

// Sorts by rank, then the latest change, then the higher id; the minus signs turn the last two
// around. Two main tasks that changed at 50 and 80 have the keys (0, -50) and (0, -80), so the one
// from 80 comes first. The id is widened before it is negated, so that even the lowest int can't
// overflow.
void ZQTask::sortAccepted() {
  std::ranges::sort(_listAcceptedTask, {}, [](const AcceptedTask& task) {
    return std::tuple(rankOf(task.getData()), -task.getStateChangeTime(), -std::int64_t{task.getTaskID()});
  });
}

// Goes by the number of the type, not by rankOf, and then by the lowest level. Each key is looked
// up once before sorting, and equal keys keep the order they had.
void ZQTask::sortAcceptable() {
  std::unordered_map<int, std::pair<int, int>> keys;
  for (const int id : _listAcceptableTaskID) {
    const ZQTaskData* task = definition(id);
    keys[id] = task ? std::pair(task->getType(), task->getTake().getLevelMin())
                    : std::pair(int{TaskConstant::eTaskMax}, 0);
  }
  std::ranges::stable_sort(_listAcceptableTaskID, {}, [&keys](int id) { return keys.at(id); });
}

void ZQTask::onTaskListAckG2C(const TaskListAckG2C& msg) {
  _listAcceptableTaskID.clear();
  for (const int task : msg.taskid())
    if (!isTaskAcceptable(task)) _listAcceptableTaskID.push_back(task);
  uitaskmain::Instance().refresh();
}

// The entries first gather in `changes` what they call for, so that one message sorts, refreshes
// and walks at most once. Sorting has to wait for the loop's end anyway, as applyUpdate works
// through a pointer into the list.
void ZQTask::onTaskUpdateTaskNtfG2C(const TaskUpdateTaskNtfG2C& msg) {
  Changes changes{.now = serverTime(), .live = msg.firstupdate() == 0};
  for (const TaskUpdateInfo& info : msg.taskupdateinfo()) applyUpdate(info, changes);

  uitaskarea& tracker = uitaskarea::Instance();
  // Only a new task or a goal reached for the first time can change the order; plain progress just
  // updates the text.
  if (changes.reorder) {
    sortAccepted();
    tracker.refreshTaskList();
  } else {
    tracker.refreshTaskInfo();
  }
  if (changes.walkTask != 0) {
    pathFindTask(changes.walkTask);
    tracker.selectTask(changes.walkTask);
  }
  uitaskmain::Instance().refresh();
}

// Brings one entry into the accepted list and starts what follows from it. Progress is copied even
// for a task without data; dialogs, walks and help need the data and are left out then.
void ZQTask::applyUpdate(const TaskUpdateInfo& info, Changes& changes) {
  const int id = info.taskid();
  AcceptedTask* accepted = findAccepted(id);
  const bool isNew = !accepted;
  if (isNew) {
    // Growing the vector may move its elements, so the pointer is taken from the new element and
    // none from before may be used.
    accepted = &_listAcceptedTask.emplace_back();
    accepted->setTaskID(id);
    accepted->setData(definition(id));
    accepted->setStateChangeTime(changes.now);
    changes.reorder = true;
    std::erase(_listAcceptableTaskID, id);
  }
  copyProgress(info, *accepted);
  accepted->setUpdateTime(changes.now);
  const ZQTaskData* task = accepted->getData();
  if (!task) return;

  const ZQTaskDataBase& base = task->getBase();
  if (changes.live) {
    // Tested before the id is inserted below, so that the update which reaches the goal still
    // tells its count, and later ones are silent.
    if (!_listKnownCanDoneTaskID.contains(id)) tellDropProgress(task->getFulfil(), info.needitem());
    // Only a live update opens the plot; tasks that the player already had when entering the world
    // don't play theirs again.
    if (isNew && base.getPlotDialogIDTake() > 0) showDialog(base.getPlotDialogIDTake(), id);
  }
  if (isCollection(task->getFulfil().getDropMonsterID())) {
    _nCollectTaskID = id;
    _nCollectCurNum = info.needitem();
  }
  // The id is inserted only when the goal is reached, and `second` is true only the first time. A
  // task that falls back to CanNotDone and recovers therefore triggers nothing more, unless it was
  // removed in between.
  if (info.taskstate() == ETaskState::eTaskCanDone && _listKnownCanDoneTaskID.insert(id).second) {
    changes.reorder = true;
    // Moves the task to the front among those of its rank.
    accepted->setStateChangeTime(changes.now);
    if (base.getPathFindAfterComplete()) wantWalk(id, changes);
    if (base.getNoviceHelpIDCanDone() > 0)
      ZQNoviceManager::Instance().showHelp(base.getNoviceHelpIDCanDone());
  } else if (info.taskstate() == ETaskState::eTaskCanNotDone) {
    if (isNew && base.getPathFindAfterAccept()) wantWalk(id, changes);
    if (base.getType() == TaskConstant::eTaskScroll) uitaskscrollbag::Instance().SetShow(false);
  }
}

void ZQTask::wantWalk(int task, Changes& changes) {
  // Within one message the first task to get a walk keeps it.
  if (changes.walkTask != 0) return;
  // After a lost connection the first word on a task is no news.
  if (changes.live || !ZQAutoCombat::Instance().isResumed()) ZQAutoCombat::Instance().stop();
  // The first update may stop the fighting, but it never sends the player off.
  if (!changes.live) return;
  // While busy, walkTask stays 0, so a later wish replaces the cached one and the last is what
  // setBusy lets go.
  if (_bIsBusy)
    _nCachedPathFindTaskID = task;
  else
    changes.walkTask = task;
}

void ZQTask::onTaskAcceptAckG2C(const TaskAcceptAckG2C& msg) {
  if (msg.result() != ETaskAcceptResult::eTaskAcceptResultSuccess)
    return notifyResult("TaskTakeResult_", msg.result());
  const ZQTaskData* task = definition(msg.taskid());
  if (!task) return;
  // The accepted list isn't touched here: the task enters it through applyUpdate, which drops the
  // id from this list too. Erasing an id that is gone does nothing, so either message may come
  // first.
  std::erase(_listAcceptableTaskID, msg.taskid());
  sortAcceptable();
  uitasktake::Instance().SetShow(false);
  uitaskmain::Instance().refresh();
  if (const int play = task->getBase().getTaskPlayIDAfterTake(); play > 0) ZQTaskPlay::Instance().play(play);
}

void ZQTask::onTaskCancelAckG2C(const TaskCancelAckG2C& msg) {
  if (msg.result() != ETaskMsgResult::TaskMsgResult_Success) return;
  removeAccepted(msg.taskid());
  sortAccepted();
  uitaskarea::Instance().refreshTaskList();
  uitaskmain::Instance().refresh();
}

void ZQTask::onTaskDoneAckG2C(const TaskDoneAckG2C& msg) {
  if (msg.result() != ETaskAckDoneResult::TaskAckDoneResult_Success)
    return notifyResult("TaskAckDoneResult_", msg.result());
  const int id = msg.taskid();
  // The gathering belongs to this task and would otherwise go on for one that is no longer in the
  // list.
  if (id == _nCollectTaskID) stopCollect();
  removeAccepted(id);
  uitasktake::Instance().SetShow(false);

  const ZQTaskData* task = definition(id);
  // Only effects and plots need the data. The removal, the unlocking and the record of done tasks
  // go by the id and happen without it.
  if (task) {
    const ZQTaskDataBase& base = task->getBase();
    if (base.getPlayCompleteEffect()) uiscreeneffect::Instance().show(uiscreeneffect::EFFECT_TASKDONE);
    if (base.getTaskPlayIDAfterComplete() > 0) ZQTaskPlay::Instance().play(base.getTaskPlayIDAfterComplete());
    if (base.getType() == TaskConstant::eTaskTypeMain) uitaskarea::Instance().onMainTaskDone();
  }
  sortAccepted();
  uitaskarea::Instance().refreshTaskList();
  if (task && task->getBase().getPlotDialogIDFulfil() > 0)
    showDialog(task->getBase().getPlotDialogIDFulfil(), id);

  ZQGameModule& modules = ZQGameModule::Instance();
  // The second test keeps the buttons from being refreshed for a feature whose task is already
  // recorded as done.
  if (modules.isUnlockModuleTask(id) && !modules.isUnlockModuleTaskDone(id)) {
    modules.setUnlockModuleTaskDone(id);
    uimainsystembutton::Instance().refresh();
  }
  uitaskchapter::Instance().show(ZQCsvTaskChapterManager::Instance().getDataByTaskID(id));
  _dicDoneTaskIDs.insert(id);
  ZQLegendWeapon::Instance().refreshLegendWeaponAfterTaskDone(id);
}

// Unlike onTaskDoneAckG2C this plays no effects and removes nothing; it only records the tasks as
// done and refreshes the buttons once for all of them.
void ZQTask::onUpdateTaskOfOpenSystemNtfG2C(const UpdateTaskOfOpenSystemNtfG2C& msg) {
  for (const int task : msg.tasklist()) {
    _dicDoneTaskIDs.insert(task);
    ZQGameModule::Instance().setUnlockModuleTaskDone(task);
  }
  if (!msg.tasklist().empty()) uimainsystembutton::Instance().refresh();
}

void ZQTask::onTaskNpcStateNtfG2C(const TaskNpcStateNtfG2C& msg) {
  const ZQActorManager& actors = ZQActorManager::Instance();
  for (const TaskNpcMark& mark : msg.state()) {
    const std::int64_t id = mark.npcid().value();
    if (mark.state() == ENpcTaskState::eNoTask) {
      // Marks of no task are erased, not stored, so that a missing entry means the same for
      // getNpcState and for the sweep below.
      _dicNpcState.erase(id);
      continue;
    }
    _dicNpcState[id] = {mark.state(), mark.taskid()};
    // The mark has been stored already, so it is kept even when the NPC isn't among the actors
    // now.
    if (ZQActor* npc = actors.findActorByID(id); npc && npc->isNpc())
      static_cast<ZQActorNpc*>(npc)->setTaskState(mark.state(), mark.taskid());
  }
  // Goes through all NPCs, not just those in the message, and stops the effect of each one without
  // a mark. It must follow the loop, when the erased and the new marks are both in the map.
  actors.forEach([this](ZQActor& actor) {
    if (actor.isNpc() && !_dicNpcState.contains(actor.getID()))
      static_cast<ZQActorNpc&>(actor).stopTaskEffect();
  });
}

void ZQTask::onScrollButtonNtfG2C(const ScrollButtonNtfG2C& msg) {
  bShowScroll = msg.show() > 0;
  nScrollTimes = msg.time();
  uitaskarea::Instance().refreshTaskScroll();
}

void ZQTask::onShowTaskScrollNextTurnNtfG2C(const ShowTaskScrollNextTurnNtfG2C&) {
  constexpr double kSecondsToRefuse = 5;
  const std::vector<int> scrolls = getUsableScrolls();
  // Without a scroll that can be used there is nothing to offer, and front() below needs at least
  // one.
  if (scrolls.empty()) return;
  const ZQCsvItem& scroll = ZQItemManager::Instance().getItem(scrolls.front())->getBase();
  uimessagebox::Instance().showMore(
      gameText("NextTurnTaskScroll_Title"),
      gameText("NextTurnTaskScroll_Content",
               ZQCommon::getQualityColoredText(scroll.iQuality, scroll.strName)),
      gameText("uimessage_normalcancel"), gameText("uimessage_normalok"),
      [item = scroll.iItemID](int answer) {
        // Only the id was captured. useScroll looks in the bag again when the answer comes, so a
        // scroll that is gone by then does nothing.
        if (answer == UIConstants::Answer_OK) useScroll(item);
      },
      kSecondsToRefuse);
}

}  // namespace zq
