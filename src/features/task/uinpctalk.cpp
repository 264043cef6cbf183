/*
 * Runs the talk with an NPC, from the server's call to the player's choice. showScriptNpc stores
 * the NPC and its permitted options, then lets serveFactionTask settle the matter without a
 * dialog; otherwise onShow looks up the NPC's row and fillOptions builds the buttons. Each button
 * leads to a handler that passes the choice to ZQTask and hides the dialog. onHide then cleans up,
 * and depends on _optionChosen to know how the talk ended.
 */
#include "task/uinpctalk.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "csvtable/Columns.h"
#include "item/ZQCsvItem.h"
#include "item/ZQCsvItemsource.h"
#include "item/item.enums.h"
#include "network/protocol.enums.h"
#include "task/ZQCsvNpc.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/talkViews.h"
#include "task/taskViews.h"
#include "task/uitaskdialog.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

ZQTask& tasks() { return ZQTask::Instance(); }

// False when the player no longer has the task.
bool handIn(int task) {
  const AcceptedTask* accepted = tasks().getAcceptedTask(task);
  if (!accepted || !accepted->getData()) {
    printError("uinpctalk accepted task %d not found", task);
    return false;
  }
  // A task that is still unfinished is not handed in, yet the answer is true, since the player
  // does have it.
  if (accepted->getTaskState() == ETaskState::eTaskCanDone) tasks().startHandIn(*accepted->getData());
  return true;
}

// Follows the item's iAccess to its source rows and looks for one of type FindNpc whose first
// parameter is this NPC. An unknown item counts as not sold.
bool sells(int npc, int item) {
  const auto* row = ZQCsvItemManager::Instance().getDataByItemID(item);
  if (!row) return false;
  for (const auto* source : ZQCsvItemsourceManager::Instance().getDataListByID(row->iAccess))
    if (source->iType == ItemSourceType::FindNpc && entryOf(source->listIParam, 1) == npc) return true;
  return false;
}

}  // namespace

bool uinpctalk::showScriptNpc(int npc, const std::vector<int>& options) {
  _npcCsvID = npc;
  _scriptOptionIDs = options;
  // This reads _npcCsvID, so the number has to be stored first.
  if (serveFactionTask()) return false;
  showOrRedraw();
  return IsShow();
}

// A faction's errands run by themselves: the NPC to whom one leads does its part unasked.
bool uinpctalk::serveFactionTask() const {
  constexpr int kShopOption = 1;
  const ZQTaskData* task = ZQTaskManager::Instance().getTaskData(tasks().nSelectedTaskID);
  if (!task || task->getType() != TaskConstant::eTaskFaction) return false;
  const ZQTaskDataFulfil& fulfil = task->getFulfil();
  // One wanted item that this NPC sells is enough to ask for the shop. That test comes before the
  // one for the NPC who ends the task.
  if (std::ranges::any_of(fulfil.getPackItemIDList(), [this](int item) { return sells(_npcCsvID, item); })) {
    tasks().reqNpcScript(_npcCsvID, kShopOption);
    return true;
  }
  if (fulfil.getNpcID() != _npcCsvID) return false;
  handIn(task->getID());
  return true;
}

void uinpctalk::onShow() {
  // Each showing starts without a choice; a leftover true would make onHide keep the old shop
  // destination.
  _optionChosen = false;
  const ZQCsvNpc* npc = ZQCsvNpcManager::Instance().getDataByUniqueID(_npcCsvID);
  if (!npc) {
    // Number 0 means that no NPC has been set, so it is passed over without an error.
    if (_npcCsvID != 0) printError("uinpctalk npc %d not found", _npcCsvID);
    return;
  }
  showPosedSpeaker(_uiactor_head, *npc);
  _text_name->SetPureText(npc->strNpcName);
  _text_say->SetText(npc->strDescription);
  fillOptions(*npc);
}

void uinpctalk::onHide() {
  tasks().setBusy(false);
  // The goods that the player came for are behind an option. Without it, the next shop is another's.
  if (!_optionChosen) ZQActorMain::Instance().setDestShopType(0);
  // The voice may be that of the dialogue which this talk has just begun.
  if (!uitaskdialog::Instance().IsShow()) ZQSceneManager::Instance().stopNpcVoice();
}

void uinpctalk::fillOptions(const ZQCsvNpc& npc) {
  // The three loops share these places in order: tasks to hand in, tasks on offer, script options.
  // With three tasks to hand in and two on offer, one offer still fits and no script option does.
  int places = 4;
  const auto add = [&](int number, void (uinpctalk::*choose)(int)) {
    if (places-- <= 0) return UIObject();
    // The number and the handler are captured by value, because the button is pressed long after
    // add has returned.
    return addTalkOption(_uilist_options, number, [=, this] { (this->*choose)(number); });
  };
  for (const ZQTaskData* task : tasks().getTaskDatas(TaskConstant::eTaskMax, TaskConstant::STATE_ACCEPTED)) {
    const ZQTaskDataFulfil& fulfil = task->getFulfil();
    // A task is listed here if it ends at this NPC, does not complete by itself and is ready to be
    // handed in.
    if (fulfil.getNpcID() == _npcCsvID && fulfil.getMode() != TaskConstant::eCompleteModeAuto &&
        tasks().getAcceptedTask(task->getID())->getTaskState() == ETaskState::eTaskCanDone)
      add(task->getID(), &uinpctalk::onbutton_accepted)->SetPureText(taskLabel(*task));
  }
  for (const ZQTaskData* task : tasks().getTaskDatas(TaskConstant::eTaskMax, TaskConstant::STATE_ACCEPTABLE))
    if (task->getTake().getNpcID() == _npcCsvID)
      add(task->getID(), &uinpctalk::onbutton_acceptable)->SetPureText(taskLabel(*task));
  // An option whose text is empty in the NPC's row gets no button and uses up no place.
  for (const int option : _scriptOptionIDs)
    if (const std::string text = entryOf(npc.listStrOption, option); !isNullorEmpty(text))
      add(option, &uinpctalk::onbutton_option)->SetText(text);
  _uilist_options->EndTryAddListItem();
}

void uinpctalk::onbutton_accepted(int task) {
  // If the task is gone in the meantime, the dialog stays open for another choice.
  if (handIn(task)) SetShow(false);
}

void uinpctalk::onbutton_acceptable(int task) {
  const ZQTaskData* data = ZQTaskManager::Instance().getTaskData(task);
  if (!data) return;
  tasks().startTake(*data);
  SetShow(false);
}

void uinpctalk::onbutton_option(int option) {
  tasks().reqNpcScript(_npcCsvID, option);
  // Must be set before hiding, because onHide reads it to decide whether to clear the shop
  // destination.
  _optionChosen = true;
  SetShow(false);
}

}  // namespace zq
