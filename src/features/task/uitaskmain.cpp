/*
 * Shows the tasks of one tab under group headings, with the details of the selected one. A refresh
 * builds the rows afresh, mends the selection and draws; a click on a row changes only the
 * selection and then shows or hides what is already drawn. The rows keep their list items and
 * toggles for this, so they must be drawn before the selection is shown.
 */
#include "task/uitaskmain.h"

#include "core/ZQGameString.h"
#include "network/protocol.enums.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/taskViews.h"
#include "ui/listen.h"

namespace zq {

void uitaskmain::onShow() {
  _iSelectTaskType = _iSelectTaskID = std::nullopt;
  // Set before the toggle: if that reports back to switchTab, the state already matches and
  // nothing is done twice.
  _iTaskState = TaskConstant::STATE_ACCEPTED;
  _toggle_token->SetToggleOn(true);
  refresh();
}

void uitaskmain::switchTab(const UIObject& toggle, int tab) {
  // Switching tabs turns one toggle off and another on; only the one turned on counts, and only if
  // its tab is new. The exchange stores the new tab as it compares.
  if (!toggle->GetToggleOn() || std::exchange(_iTaskState, tab) == tab) return;
  _iSelectTaskID.reset();
  refresh();
}

void uitaskmain::refresh() {
  if (!IsShow()) return;
  listRows();
  // A group that still has rows stays open; otherwise the first one opens. The task below is kept
  // in the same way, so a refresh doesn't lose the player's place. On a fresh show both are empty,
  // which gives the first group and its first task.
  if (std::ranges::none_of(_rows, [this](const Row& row) { return row.group == _iSelectTaskType; }))
    _iSelectTaskType = _rows.empty() ? std::nullopt : std::optional(_rows.front().group);
  if (std::ranges::none_of(
          _rows, [this](const Row& row) { return row.task && row.task->getID() == _iSelectTaskID; }))
    selectFirst(std::nullopt);
  for (Row& row : _rows) draw(row);
  _uilist_tasktype->EndTryAddListItem();
  showSelection();
}

void uitaskmain::listRows() {
  _rows.clear();
  // This order is the order on screen. Tasks of eTaskGuide have no heading of their own and join
  // those of eTaskGuideSpecial.
  for (const int group : {TaskConstant::eTaskTypeMain, TaskConstant::eTaskTypeLateral,
                          TaskConstant::eTaskTypeCampaign, TaskConstant::eTaskGuideSpecial}) {
    auto tasks = ZQTask::Instance().getTaskDatas(group, _iTaskState);
    if (group == TaskConstant::eTaskGuideSpecial)
      std::ranges::copy(ZQTask::Instance().getTaskDatas(TaskConstant::eTaskGuide, _iTaskState),
                        std::back_inserter(tasks));
    // A heading is a row without a task, and an empty group gets none: two main tasks make three
    // rows.
    if (!tasks.empty()) _rows.push_back({group, nullptr});
    for (const ZQTaskData* task : tasks) _rows.push_back({group, task});
  }
}

void uitaskmain::draw(Row& row) {
  row.item = _uilist_tasktype->TryAddMultiItem(row.task ? "template_taskdata" : "template_tasktype");
  row.toggle = row.item->FindChild(row.task ? "toggle_taskdata" : "toggle_tasktype");
  if (row.task) {
    row.item->FindChild("text_taskname")->SetPureText(row.task->getName());
    bindToggle(row.toggle, row.task->getID(), [this](int task) { selectTask(task); });
  } else {
    row.item->FindChild("text_tasktype")
        ->SetPureText(gameText("uitaskmain_showtype_" + std::to_string(row.group)));
    bindToggle(row.toggle, row.group, [this](int group) { openGroup(group); });
  }
}

void uitaskmain::selectFirst(std::optional<int> group) {
  // Headings are passed over. With no group given, the first task of all counts; if there is none,
  // the selection becomes empty and showSelection clears the details.
  const auto first =
      std::ranges::find_if(_rows, [&](const Row& row) { return row.task && (!group || row.group == group); });
  _iSelectTaskID = first == _rows.end() ? std::nullopt : std::optional(first->task->getID());
}

void uitaskmain::openGroup(int group) {
  // The new group is stored before showSelection sets the toggles, so a callback from there finds
  // it unchanged and stops here. selectTask relies on the same guard.
  if (std::exchange(_iSelectTaskType, group) == group) return;
  selectFirst(group);
  showSelection();
}

void uitaskmain::selectTask(int task) {
  if (std::exchange(_iSelectTaskID, task) != task) showSelection();
}

void uitaskmain::showSelection() {
  for (const Row& row : _rows) {
    const bool open = row.group == _iSelectTaskType,
               selected = row.task && row.task->getID() == _iSelectTaskID;
    // Headings stay visible, while tasks show only in the open group. Closed groups keep their
    // items, so opening one needs no redraw.
    row.item->SetActive(!row.task || open);
    row.toggle->SetToggleOn(row.task ? selected : open);
    if (selected) _refreshInfo(*row.task);
  }
  _uilist_tasktype->SetListReposition(true);
  if (_iSelectTaskID) return;
  // Nothing is left of a task that the other tab showed.
  for (const UIObject& text :
       {_text_taskname, _text_details, _text_fulfil, _text_money, _text_gold, _text_exp, _text_skillexp})
    text->SetText("");
  for (const UIObject& control : {_image_tasktype, _button_go, _button_fulfil}) control->SetActive(false);
  _uilist_itemreward->RemoveAllListItem();
}

void uitaskmain::_refreshInfo(const ZQTaskData& task) {
  const AcceptedTask* accepted = ZQTask::Instance().getAcceptedTask(task.getID());
  const ZQTaskDataDialog& texts = task.getDialog();
  showTaskIcon(_image_tasktype, accepted);
  _text_taskname->SetPureText(taskTitle(task));
  // Progress needs an accepted task with its data; any other shows the guide text.
  _text_fulfil->SetText(accepted && accepted->getData() ? taskProgressText(*accepted) : texts.getGuide());

  // Both parts are needed, as the tab decides too. The tests below read the accepted task only
  // when this holds, which keeps them off a null pointer.
  const bool taken = accepted && _iTaskState == TaskConstant::STATE_ACCEPTED;
  const bool canDone = taken && accepted->getTaskState() == ETaskState::eTaskCanDone;
  _text_details->SetText(canDone ? texts.getFulfilDesc() : texts.getDesc());
  // On the accepted tab an unfinished task offers the way and one that can be done offers the
  // hand-in; in any other state neither button shows. On the other tab it is always the way.
  _button_go->SetActive(!taken || accepted->getTaskState() == ETaskState::eTaskCanNotDone);
  _button_fulfil->SetActive(canDone);
  showTaskRewards(
      task, {_text_exp, _text_skillexp, _text_money, _text_gold, _uilist_itemreward, "group_itemreward"});
}

void uitaskmain::go() {
  if (_iSelectTaskID) ZQTask::Instance().pathFindImmediately(*_iSelectTaskID);
  SetShow(false);
}

}  // namespace zq
