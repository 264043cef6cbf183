// The way to where a task goes on, and what is done there: gathering, and the interactions of areas.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQCsvMonster.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "item/ZQCsvItemregionuse.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "protocol/task_protocol.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/ZQSkillManager.h"
#include "skill/uising.h"
#include "task/ZQNoviceManager.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/uinpctalk.h"
#include "task/uitaskarea.h"
#include "task/uitaskchapter.h"
#include "task/uitaskdialog.h"
#include "task/uitaskinteract.h"
#include "task/uitasktake.h"
#include "team/ZQTeamFollow.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/notify.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// ---- each of these answers an ETaskAction
int stay() {
  // Ends the walk under way, so a branch that gives up can return this as its own answer.
  player().endWalk();
  return ETaskAction::None;
}

int walkTo(int id, int kind) {
  player().findPathCsv(id, kind);
  return ETaskAction::PathFinding;
}

// The callback is handed on to the path finder, which gets an empty one when the caller names
// none.
int walkTo(int map, const ZQVector2& point, std::function<void()> onArrive = nullptr) {
  player().findPathToMap(map, point.fX, point.fY, std::move(onArrive));
  return ETaskAction::PathFinding;
}

int walkToNpc(const ZQTaskDataFulfil& fulfil) { return walkTo(fulfil.getNpcID(), EDstCharType::NPC); }
int walkToArea(const TaskArea& area) { return walkTo(area.getAreaMapID(), area.getAreaCenter()); }

// The way into a monster's dungeon leads through the task's NPC. Inside, the dungeon leads the player.
int walkToMonster(int monster, const ZQTaskDataFulfil& fulfil) {
  // Without an NPC the row stays null, so the walk goes straight to the monster. The same holds
  // for a monster whose map has no dungeon row.
  const auto* row =
      fulfil.getNpcID() > 0 ? ZQCsvMonsterManager::Instance().getDataByMonsterID(monster) : nullptr;
  if (!row || !ZQCsvEctypeBaseInfoManager::Instance().getDataByMapID(row->iMapId))
    return walkTo(monster, EDstCharType::Monster);
  // On the dungeon's own map the answer is None, which pathFindImmediately doesn't count as a
  // walk.
  return ZQSceneManager::Instance().getMapID() == row->iMapId ? ETaskAction::None : walkToNpc(fulfil);
}

// The NPC comes first. The area serves only a task without an NPC that has an interaction, and
// with neither there is no walk.
int walkToHandIn(const ZQTaskDataFulfil& fulfil) {
  if (fulfil.getNpcID() > 0) return walkToNpc(fulfil);
  return fulfil.getInteractID() > 0 && fulfil.getArea() ? walkToArea(fulfil) : ETaskAction::None;
}

}  // namespace

void ZQTask::update() {
  updateCollect();
  updateInteract();
  // Starts the walk that pathFindTask put off. With a delay of 1, a request made at 10.0 begins at
  // the first update at or after 11.0.
  if (_fDelayPathFindStartTime &&
      playTime() - *_fDelayPathFindStartTime >= ZQConfig::Instance().fPathFindTaskDelay) {
    // Cleared before the call, because pathFind can return early without clearing it and would
    // then be tried again on each update.
    _fDelayPathFindStartTime.reset();
    pathFind(_nDelayPathFindTaskID);
  }
}

void ZQTask::onMapChangeStart() {
  forgetTalk();
  uitaskarea::Instance().doSwitchTaskArea();
  uitaskarea::Instance().recoverTaskGuideUI();
}

void ZQTask::onMapChangeFinish() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  uitaskarea::Instance().onMapChangeFinish();
  // The map that was left decides whether the main task goes on, not the one entered. A map
  // without a row starts nothing.
  const auto* left = ZQCsvWorldMapManager::Instance().getDataByMapID(scene.iOldMapID);
  if (left && left->bMainTaskAuto) pathFindMainTask();
  // Emptied first, so the set holds just the tasks of the dungeon entered and nothing outside one.
  // The tracker is refreshed after the refill because it has to see the new set.
  _dicNoCompleteImageTasks.clear();
  if (const auto* dungeon = scene.csvEctypeBaseInfo)
    for (const int task : dungeon->listINoCompleteImageTaskID) _dicNoCompleteImageTasks.insert(task);
  uitaskarea::Instance().refreshCompleteImage();
}

// One dialog hands over to the next before it hides, so its end alone doesn't free the player.
void ZQTask::holdWalks(bool hold) {
  _bIsBusy = hold || uinpctalk::Instance().IsShow() || uitaskdialog::Instance().IsShow() ||
             uitasktake::Instance().IsShow() || uitaskchapter::Instance().IsShow();
}

// Letting go resumes the cached task, but only once no talk dialog is left open. With atOnce the
// walk skips the delay and may also end team following.
void ZQTask::setBusy(bool busy, bool atOnce) {
  holdWalks(busy);
  if (_bIsBusy) return;
  // The way to no task only clears the selection. It doesn't take the place of a walk that is about to begin.
  if (_nCachedPathFindTaskID == 0 && _fDelayPathFindStartTime) return;
  if (atOnce)
    pathFindImmediately(_nCachedPathFindTaskID);
  else
    pathFindCachedTask();
}

void ZQTask::pathFindTask(int task) {
  // A special move must not be cut short, so the id is only cached here. pathFindCachedTask or a
  // later setBusy(false) takes it up.
  if (player().isSpecialMove() || player().hasEvent(EEventType::SpecialMove)) {
    _nCachedPathFindTaskID = task;
    return;
  }
  // A second request replaces the first and starts the delay afresh.
  _fDelayPathFindStartTime = playTime();
  _nDelayPathFindTaskID = task;
}

// An empty optional is unequal to PathFinding, so a refused walk leaves team following alone. Only
// a walk that has begun ends it.
void ZQTask::pathFindImmediately(int task) {
  if (pathFind(task) != ETaskAction::PathFinding || !ZQTeamFollow::Instance().isWork()) return;
  notify("teamfollow_stopbytaskautopath");
  ZQTeamFollow::Instance().stop();
}

void ZQTask::pathFindMainTask() {
  const auto tasks = getTaskDatas(TaskConstant::eTaskTypeMain, TaskConstant::STATE_ACCEPTED);
  if (!tasks.empty()) pathFindTask(tasks.front()->getID());
}

void ZQTask::pathFindCachedTask() { pathFindTask(_nCachedPathFindTaskID); }

void ZQTask::onClearForbidMask() {
  // The id is swapped for 0 as it is handed over, so the walk resumes once. While the player still
  // can't move, it is kept for the next call.
  if (_nCachedSkillPathFindTaskID != 0 && player().canMove())
    pathFindTask(std::exchange(_nCachedSkillPathFindTaskID, 0));
}

void ZQTask::onDoTaskSeekPosNtfG2C(const DoTaskSeekPosNtfG2C& msg) { pathFindTask(msg.taskid()); }

// Empty when the task is unknown, refused or put off, otherwise the action taken. The selection
// changes before any check, so even an id without a task replaces the old one.
std::optional<int> ZQTask::pathFind(int id) {
  nSelectedTaskID = id;
  const ZQTaskData* task = ZQTaskManager::Instance().getTaskData(id);
  if (!task) return std::nullopt;
  // Only a skill puts the walk off until onClearForbidMask. Any other reason for not moving falls
  // through to the steps below.
  if (int reason = ECanntMoveReason::None; !player().canMove(&reason) && reason == ECanntMoveReason::Skill) {
    _nCachedSkillPathFindTaskID = id;
    return std::nullopt;
  }
  // Has to come before goToGoal, which may set a new gathering goal that this would wipe out.
  stopCollect();
  // Either flag is enough to go on, so a task with a script but no automatic path still gets past
  // here.
  if (!task->getAutoPathFind() && !task->getRunScript()) {
    stay();
    notify("TaskPrompt_CannotAutoPathFind");
    return std::nullopt;
  }

  int action = ETaskAction::None;
  // Asked before the accepted state, since a task that can be taken leads to the NPC who gives it.
  if (isTaskAcceptable(id)) {
    action = walkTo(task->getTake().getNpcID(), EDstCharType::NPC);
  } else if (const AcceptedTask* accepted = getAcceptedTask(id); !accepted) {
    print(formatText("no way to task %d, which isn't accepted", id));
    return std::nullopt;
  } else if (accepted->getTaskState() == ETaskState::eTaskCanNotDone) {
    if (const int help = task->getBase().getNoviceHelpID(); help > 0)
      ZQNoviceManager::Instance().showHelp(help);
    action = goToGoal(*accepted, *task);
    player().setShowPath(true);
    // The script is requested whatever goToGoal answered, even when there was nowhere to walk.
    if (task->getRunScript()) reqRunTaskScript(id);
  } else if (accepted->getTaskState() == ETaskState::eTaskCanDone) {
    action = walkToHandIn(task->getFulfil());
  } else if (accepted->getTaskState() == ETaskState::eTaskFailed) {
    stay();
  }
  // The request has been served, so neither the cache nor a pending delay may start it again. The
  // early returns above leave both as they were.
  _nCachedPathFindTaskID = _nDelayPathFindTaskID = 0;
  _fDelayPathFindStartTime.reset();
  return action;
}

// The goals are tried in a fixed order and the first that applies wins, so moving a branch changes
// where tasks lead. A task with both an area and an NPC, for example, goes to the area.
int ZQTask::goToGoal(const AcceptedTask& accepted, const ZQTaskData& task) {
  const ZQTaskDataBase& base = task.getBase();
  const ZQTaskDataFulfil& fulfil = task.getFulfil();
  if (accepted.isManorCleanTask()) {
    const auto* yard = ZQCsvCourtyardManager::Instance().getDataByID(*accepted.needmanorid);
    if (!yard) return ETaskAction::None;
    // The callback reads the accepted tasks anew on arrival, so it keeps no reference to this one.
    return walkTo(yard->iMapID, {1.0 * yard->iFlyPosX, 1.0 * yard->iFlyPosY},
                  [this] { enterManorsToClean(); });
  }
  if (accepted.isManorDefendTask()) {
    stay();
    ZQManor::Instance().reqEnterDefend(*accepted.manorownerid);
    return ETaskAction::None;
  }
  if (base.getOpenUIID() > 0) {
    ZQOpenUIAction::Instance().openUI(base.getOpenUIID(), {base.getOpenUIParam()});
    return ETaskAction::OpenUI;
  }
  // The player's level must reach the required one: with 30 required, level 30 goes on and level
  // 29 is told so and stays.
  if (fulfil.getRoleLevel() > player().getLevel()) {
    notify("TaskPrompt_ActorMainLevelLimit", fulfil.getRoleLevel());
    return stay();
  }
  // In single mode this is passed over, and the goals below lead the player on.
  if (fulfil.getEctypeID() > 0 && !isSingleMode()) {
    stay();
    ZQActorEctype::Instance().reqBeginSingleEctype(fulfil.getEctypeID());
    return ETaskAction::None;
  }
  if (base.getTakenItemID() > 0) {
    const auto* region = ZQCsvItemregionuseManager::Instance().getDataByID(base.getTakenItemID());
    return region ? walkTo(region->iMap, {region->fX, region->fY}) : ETaskAction::None;
  }
  if (fulfil.getMonsterID() > 0) return walkToMonster(fulfil.getMonsterID(), fulfil);
  if (const int monster = fulfil.getDropMonsterID(); monster > 0) {
    const auto* row = ZQCsvMonsterManager::Instance().getDataByMonsterID(monster);
    if (!row) return ETaskAction::None;
    // Notes what to gather and how many, while the walk is still to come. Gathering waits for
    // startCollect, after which updateCollect works from these fields.
    if (row->iMonsterType == EMonsterType::Collection) {
      _nCollectCsvID = monster;
      _nCollectTaskID = task.getID();
      _nCollectNeedNum = fulfil.getDropItemCount();
    }
    return walkToMonster(monster, fulfil);
  }
  // With 5 needed, a player who holds 3 goes to the item and one who holds 5 goes to the NPC.
  if (fulfil.getPackItemID() > 0)
    return fulfil.getCurPackItemCount() >= fulfil.getPackItemCount()
               ? walkToNpc(fulfil)
               : walkTo(fulfil.getPackItemID(), EDstCharType::Item);
  if (fulfil.getArea()) return walkToArea(fulfil);
  if (fulfil.getMonsterMapID() > 0) {
    const ZQVector2 point = fulfil.getMonsterMapPoint();
    player().setTaskScrollDest(fulfil.getMonsterMapID(), point.fX, point.fY);
    return walkTo(fulfil.getMonsterMapID(), point);
  }
  return fulfil.getNpcID() > 0 ? walkToNpc(fulfil) : ETaskAction::None;
}

void ZQTask::enterManorsToClean() const {
  for (const AcceptedTask& task : _listAcceptedTask)
    if (task.isManorCleanTask()) ZQManor::Instance().reqEnter(*task.manorownerid);
}

// With a goal from goToGoal this only arms updateCollect, which then gathers again and again.
// Without one the given target is gathered once. An empty target compares as less than 0, so it is
// never dereferenced.
void ZQTask::startCollect(std::optional<std::int64_t> target) {
  _bCollectStarted = true;
  _fCollectionStartTime.reset();
  _fCollectionDuration = 0;
  if (_nCollectCsvID == 0 && target > 0) ZQPlayerSkill::Instance().doCollection(*target);
}

// Drops the goal as well as the timing, so startCollect alone can't resume the old gathering.
void ZQTask::stopCollect() {
  _bCollectStarted = false;
  _fCollectionStartTime.reset();
  _fCollectionDuration = 0;
  _nCollectCsvID = _nCollectTaskID = _nCollectNeedNum = _nCollectCurNum = 0;
  _nTargetActorID = 0;
}

void ZQTask::updateCollect() {
  // For the server's word on the last one.
  constexpr double kPause = 0.5;
  if (!_bCollectStarted || _nCollectCsvID == 0) return;
  if (_nCollectCurNum >= _nCollectNeedNum) return stopCollect();
  if (uising::Instance().IsShow() || player().hasEvent(EEventType::Move)) return;
  // Gathering that takes 2 seconds and began at 10.0 is followed by the next at 12.5 at the
  // earliest.
  if (_fCollectionStartTime && playTime() - *_fCollectionStartTime < _fCollectionDuration + kPause) return;

  const ZQActorManager& actors = ZQActorManager::Instance();
  const ZQActor* target = actors.findActorByID(_nTargetActorID);
  // The same target is kept while it lives. If no other is found, the id becomes 0 and the search
  // is repeated on the next update.
  if (!target || target->isDead()) target = actors.findMonsterByCsvID(_nCollectCsvID);
  _nTargetActorID = target ? target->getID() : 0;
  if (!target) return;
  // Lives to the end of the function, so it spans the call of doCollection.
  const ZQPlayerSkill::Automatic quiet;
  if (ZQPlayerSkill::Instance().doCollection(_nTargetActorID)) {
    _fCollectionStartTime = playTime();
    _fCollectionDuration = actors.getCollectDuration(_nTargetActorID);
  } else if (ZQSkillManager::Instance().getLastSkillCode() == ESkillResultCode::Distance) {
    // Too far away: the attempts stop but the goal stays, so startCollect can take it up again.
    // After other failures the next update tries once more.
    _bCollectStarted = false;
  }
}

void ZQTask::updateInteract() {
  constexpr double kMargin = 0.2;
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  // While a map loads, the player still stands where he stood on the last one.
  if (!scene.bLoadFinished) return;
  const AcceptedTask* found = nullptr;
  // The loop doesn't stop at a match, so where areas overlap the last task in the list wins.
  for (const AcceptedTask& task : _listAcceptedTask) {
    const ZQTaskData* data = task.getData();
    if (data && data->getFulfil().getInteractID() > 0 &&
        data->getFulfil().isInArea(scene.getMapID(), player().getCachedPos(), kMargin))
      found = &task;
  }

  uitaskinteract& panel = uitaskinteract::Instance();
  if (!found) {
    // Forgetting the task on leaving its area lets the panel open again on the next visit.
    _nInteractTaskID = 0;
    if (panel.isShowTask()) panel.SetShow(false);
    return;
  }
  // Standing in the area isn't enough here, the house must belong to the task's owner too. The
  // remembered id stays untouched, so the panel can still open once the owner matches.
  if (found->isManorCleanTask() && ZQManor::Instance().getCurHouseOwnerID() != found->manorownerid) return;
  // The panel opens only when the task changes, so one closed inside the area stays closed. The id
  // is noted even if the panel is already showing something.
  if (std::exchange(_nInteractTaskID, found->getTaskID()) != found->getTaskID() && !panel.IsShow())
    panel.showTask(found->getTaskID());
}

}  // namespace zq
