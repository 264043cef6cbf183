/*
 * Shows one task on a card with the button that its state allows, or acts on it at once when the
 * task is automatic. show stores the id and state that refresh and the buttons read later. Handing
 * in runs through tryToFulfilTask from both the button and the automatic path, and may end in a
 * request or in the item screen.
 */
#include "task/uitasktake.h"

#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "network/protocol.enums.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/taskViews.h"
#include "task/uitaskitem.h"

namespace zq {

bool uitasktake::show(int id, int state) {
  const ZQTaskData* task = ZQTaskManager::Instance().getTaskData(id);
  if (!task) {
    printError("uitasktake taskID : %d  not found", id);
    return false;
  }
  // The buttons of a card that is open must not act on another task.
  const bool automatic = task->getBase().getAutoTakeTask();
  if (automatic) SetShow(false);
  _taskID = id;
  _taskState = state;
  if (!automatic)
    showOrRedraw();
  else if (state == ETaskState::eTaskCanDone)
    tryToFulfilTask();
  else
    ZQTask::Instance().reqAcceptTask(id);
  return IsShow();
}

void uitasktake::onShow() { refresh(); }

void uitasktake::onHide() { ZQTask::Instance().setBusy(false); }

void uitasktake::refresh() {
  // A hidden card, or an id without a record, leaves the texts as they are.
  const ZQTaskData* task = IsShow() ? ZQTaskManager::Instance().getTaskData(_taskID) : nullptr;
  if (!task) return;
  const bool handIn = _taskState == ETaskState::eTaskCanDone;
  const ZQTaskDataDialog& texts = task->getDialog();
  _button_fulfil->SetActive(handIn);
  _button_take->SetActive(_taskState == ETaskState::eTaskCanAccept);
  _text_tasktitle->SetPureText(taskTitle(*task));
  _text_details->SetText(handIn ? texts.getFulfilDesc() : texts.getDesc());
  _text_fulfil->SetText(texts.getGuide());
  showTaskRewards(*task, {_text_exp, _text_skillexp, _text_money, _text_gold, _uilist_itemreward});
}

void uitasktake::onbutton_take(const UIObject&) {
  if (_taskID != 0) ZQTask::Instance().reqAcceptTask(_taskID);
}

void uitasktake::tryToFulfilTask() {
  const ZQTaskData* task = ZQTaskManager::Instance().getTaskData(_taskID);
  if (!task) return;
  ZQTask& tasks = ZQTask::Instance();
  const int wanted = task->getFulfil().getPackItemID();
  // A task that wants no item is requested with the card still up; the others hide it first.
  if (wanted == 0) return tasks.reqFulfilTask(_taskID);

  SetShow(false);
  const ZQItem* item = ZQItemManager::Instance().getItem(wanted);
  if (!item) return;
  // Only equipment can lead to the item screen; any other wanted item goes straight to the
  // request.
  if (!item->isEquip()) return tasks.reqFulfilTask(_taskID);
  const AcceptedTask* accepted = tasks.getAcceptedTask(_taskID);
  if (!accepted) return;
  const double waived = task->getAutoCompleteTime();
  // With a waiver of 600, an elapsed 600 sends the request and 599 opens the item screen. A waiver
  // of 0 leaves only the item screen.
  if (waived > 0 && accepted->getElapsedTime(serverTime()) >= waived)
    tasks.reqFulfilTask(_taskID);
  else
    uitaskitem::Instance().show(_taskID);
}

}  // namespace zq
