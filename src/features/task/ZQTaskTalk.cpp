// Talks with NPCs, and what the server has the client show.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorNpc.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/Random.h"
#include "host/Effects.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/task_protocol.h"
#include "task/ZQCsvPlotDialog.h"
#include "task/ZQCsvTaskChapter.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/uidatebriefdialog.h"
#include "task/uimessageboxfaction.h"
#include "task/uinpctalk.h"
#include "task/uitaskbriefdialog.h"
#include "task/uitaskchapter.h"
#include "task/uitaskdialog.h"
#include "task/uitaskfullscreendialog.h"
#include "task/uitaskmain.h"
#include "task/uitasktake.h"
#include "ui/uimessageboxconfirm.h"

namespace zq {

// The id is kept because the handler of the answer, onTaskNpcAckG2C, takes the NPC from _nNpcCsvID
// and not from the message.
void ZQTask::reqTaskNpc(int npc, bool byClick) {
  if (!byClick) stopNpcSound();
  bReqByClickActor = byClick;
  ZQActorMain::Instance().stopMove();
  _nNpcCsvID = npc;
  TaskNpcReqC2G req;
  req.set_npcid(npc);
  send(req);
}

void ZQTask::reqNpcScript(int npc, int request) {
  NpcScriptReqC2G req;
  req.set_npcid(npc);
  req.set_reqid(request);
  send(req);
}

void ZQTask::reqDialogAnswer(int round, int answer, int task) {
  TaskDialogAnswerReqC2G req;
  req.set_taskid(task);
  req.set_round(round);
  req.set_answer(answer);
  send(req);
}

void ZQTask::reqRunTaskScript(int task) {
  RunTaskMephoneScriptReqC2G req;
  req.set_taskid(task);
  send(req);
}

void ZQTask::reqSelectUIButton(int button) {
  DefaultUIButtonSelectReqC2G req;
  req.set_buttonindex(button);
  send(req);
}

void ZQTask::playNpcSound(int npc) {
  const ZQCsvNpc* row = ZQCsvNpcManager::Instance().getDataByUniqueID(npc);
  if (!row) return;
  const auto& sounds = row->listStrSound;
  // Sounds count up to the first empty entry: with "a", "b", "", "c" two are usable and "c" is
  // never picked.
  const int usable = static_cast<int>(std::ranges::find_if(sounds, isNullorEmpty) - sounds.begin());
  // Leaving before stopNpcSound lets a sound already playing go on when this NPC has none, and
  // keeps the random range from ending at -1.
  if (usable == 0) return;
  stopNpcSound();
  _nSoundID = CS_PlaySound(sounds[randomInt(0, usable - 1)]);
}

void ZQTask::stopNpcSound() {
  // An empty optional compares as less than 0, so the value is read only when there is one.
  if (_nSoundID > 0) CS_StopSound(*_nSoundID);
  _nSoundID.reset();
}

// Handles the answer to reqTaskNpc. A success updates the task lists first, then shows one thing:
// the NPC's tasks, else its script options, else its description, else a chat bubble. A refusal
// closes the task windows.
void ZQTask::onTaskNpcAckG2C(const TaskNpcAckG2C& msg) {
  if (msg.result() != ETaskMsgResult::TaskMsgResult_Success) {
    if (_nNpcCsvID == 0) return;  // of an NPC whom the player has left
    uitaskdialog::Instance().close();
    return uitasktake::Instance().SetShow(false);
  }
  // This comes before the lookup of the NPC, so the task states are brought up to date even when
  // the table has no row for it.
  const bool hasTasks = takeNpcTasks(msg);
  const ZQCsvNpc* npc = ZQCsvNpcManager::Instance().getDataByUniqueID(_nNpcCsvID);
  if (!npc) return;
  ZQActorMain::Instance().stopMove();
  std::vector<int> script;
  for (const int option : msg.script()) script.push_back(option);

  // Once the NPC has tasks the other branches are not tried. holdWalks is called only if offerTask
  // found something to open.
  if (hasTasks) {
    if (const auto waits = offerTask(*npc, script)) holdWalks(*waits);
  } else if (!_bIsBusy && !script.empty()) {
    holdWalks(uinpctalk::Instance().showScriptNpc(_nNpcCsvID, script));
  } else if (!isNullorEmpty(npc->strDescription)) {
    uinpctalk::Instance().showScriptNpc(_nNpcCsvID);
  } else if (ZQActorNpc* actor = ZQActorManager::Instance().findNpcByCsvID(_nNpcCsvID)) {
    if (!isNullorEmpty(npc->strTalk)) actor->addChatBubble(npc->strTalk);
  }
}

// Merges the NPC's tasks into the player's lists and tells whether there was one to take or hand
// in. Entries in other states are ignored.
bool ZQTask::takeNpcTasks(const TaskNpcAckG2C& msg) {
  bool any = false;
  for (const TaskNpcEntry& entry : msg.task()) {
    const int id = entry.taskid();
    if (entry.taskstate() == ETaskState::eTaskCanDone) {
      // A task that isn't accepted is only logged, yet it still counts as one the NPC has.
      if (AcceptedTask* accepted = findAccepted(id))
        accepted->setTaskState(ETaskState::eTaskCanDone);
      else
        print(formatText("an NPC takes back task %d, which isn't accepted", id));
      any = true;
    } else if (entry.taskstate() == ETaskState::eTaskCanAccept) {
      // The check keeps a task from being listed twice when the same NPC is asked again.
      if (!isTaskAcceptable(id)) _listAcceptableTaskID.push_back(id);
      any = true;
    }
  }
  if (!any) return false;
  // Sorting and refreshing wait until the whole message is in, and are skipped when it brought
  // nothing.
  sortAcceptable();
  uitaskmain::Instance().refresh();
  return true;
}

// Opens the window for the first task that concerns this NPC. Accepted tasks go before those still
// to be taken, so handing in wins over taking. The result is empty when no task fits, otherwise
// what the window returned, which the caller passes to holdWalks.
std::optional<bool> ZQTask::offerTask(const ZQCsvNpc& npc, const std::vector<int>& script) {
  // An NPC with more to offer lists its tasks among its options.
  const bool lists = !script.empty() && npc.iScript > 0;
  for (const AcceptedTask& accepted : _listAcceptedTask) {
    const ZQTaskData* task = accepted.getData();
    if (!task || task->getFulfil().getNpcID() != npc.iUniqueID) continue;
    // The option list is shown whatever the state of the accepted task, so this test must stay
    // ahead of the two on the state.
    if (lists) return uinpctalk::Instance().showScriptNpc(npc.iUniqueID, script);
    if (accepted.getTaskState() == ETaskState::eTaskCanDone) return startHandIn(*task);
    // An unfinished task that is no talk task opens nothing, and the search goes on to the next
    // one.
    if (accepted.getTaskState() == ETaskState::eTaskCanNotDone && task->getTalkTask())
      return uitaskdialog::Instance().showTaskDialog(task->getID(), TaskConstant::eDlgTypeNpc);
  }
  for (const ZQTaskData* task : getTaskDatas(TaskConstant::eTaskMax, TaskConstant::STATE_ACCEPTABLE))
    if (task->getTake().getNpcID() == npc.iUniqueID)
      return lists ? uinpctalk::Instance().showScriptNpc(npc.iUniqueID, script) : startTake(*task);
  return std::nullopt;
}

bool ZQTask::startTake(const ZQTaskData& task) {
  if (task.hasDialog(TaskConstant::eDlgTypeNpc))
    return uitaskdialog::Instance().showTaskDialog(task.getID(), TaskConstant::eDlgTypeNpc);
  return uitasktake::Instance().show(task.getID(), ETaskState::eTaskCanAccept);
}

// Tries the plot, then the success dialogue, then the card, and opens only the first that exists.
bool ZQTask::startHandIn(const ZQTaskData& task) {
  // Whatever the kind of the plot: only the full screen leads on to the card.
  if (const int plot = task.getBase().getPlotDialogIDCanFulfil(); plot > 0)
    return uitaskdialog::Instance().showDialog(plot, task.getID());
  if (task.hasDialog(TaskConstant::eDlgTypeSuccess))
    return uitaskdialog::Instance().showTaskDialog(task.getID(), TaskConstant::eDlgTypeSuccess);
  return uitasktake::Instance().show(task.getID(), ETaskState::eTaskCanDone);
}

// Hands in a task without a visit to its NPC. With a plot the dialogue opens, no request is sent
// from here, and the result is true. Without one, or when the task's data can't be read, plot is 0
// and the request goes out at once.
bool ZQTask::handInOnSpot(int task) {
  const ZQTaskData* data = ZQTaskManager::Instance().getTaskData(task);
  const int plot = data ? data->getBase().getPlotDialogIDCanFulfil() : 0;
  if (plot > 0)
    uitaskdialog::Instance().showDialog(plot, task);
  else
    reqFulfilTask(task);
  return plot > 0;
}

// Returns the plot's window type so that the caller can tell what was opened, or nothing for an
// unknown plot, in which case holdWalks isn't touched either.
std::optional<int> ZQTask::showDialog(int plot, std::optional<int> task) {
  const auto* row = ZQCsvPlotDialogManager::Instance().getDataByID(plot);
  if (!row) return std::nullopt;
  // Full screen plots pass true, the other types false. Only the full screen window is given the
  // task.
  holdWalks(row->iUIType == TaskConstant::FullScreen);
  switch (row->iUIType) {
    case TaskConstant::FullScreen:
      uitaskdialog::Instance().showDialog(plot, task);
      break;
    case TaskConstant::Brief:
      uitaskbriefdialog::Instance().showDialog(plot);
      break;
    case TaskConstant::Date:
      uidatebriefdialog::Instance().showDialog(plot);
      break;
  }
  return row->iUIType;
}

void ZQTask::onOpenDialogNtfG2C(const OpenDialogNtfG2C& msg) { showDialog(msg.dialogid()); }

void ZQTask::onFullScreenDialogNtfG2C(const FullScreenDialogNtfG2C& msg) {
  uitaskfullscreendialog::Instance().show(msg.dialogid());
}

void ZQTask::onShowTaskChapterNtfG2C(const ShowTaskChapterNtfG2C& msg) {
  uitaskchapter::Instance().show(ZQCsvTaskChapterManager::Instance().getDataByID(msg.id()));
}

void ZQTask::onMessageBoxNtfG2C(const MessageBoxNtfG2C& msg) {
  // A negative time becomes 0, so -1 from the server is shown as 0.
  uimessageboxconfirm::Instance().show(msg.content(), std::max(msg.time(), 0));
}

void ZQTask::onShowDefaultUINtfG2C(const ShowDefaultUINtfG2C& msg) {
  uimessageboxfaction::Instance().show(msg.content());
}

}  // namespace zq
