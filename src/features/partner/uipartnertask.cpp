/*
 * Sorts the expeditions by state onto tabs and draws the open tab as a list of cards. refresh()
 * first activates the list that belongs to _epartnertask and then runs all three fillers;
 * fillList() leaves at once for an inactive list, so just the open tab is built. A repeating timer
 * calls update(), which moves the times and sliders of the running tasks and has the panel
 * refreshed when one finishes. The library tab has a panel of its own, which is shown and hidden
 * from here.
 */
#include "partner/uipartnertask.h"

#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "partner/PartnerViews.h"
#include "partner/TaskCard.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerTask.h"
#include "partner/ZQPartnerData.h"
#include "partner/ZQPartnerTaskManager.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnertasklib.h"
#include "partner/uipartnertasknew.h"
#include "shared/ZQRPManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr double kMinute = 60;

ZQPartnerTaskManager& tasks() { return ZQPartnerTaskManager::Instance(); }

// Progress is tested first, because being finished only divides the tasks that have been started:
// one not in progress is new whatever isFinish() says.
int tabOf(const ZQPartnerTaskData& task) {
  if (!task.isInProgress()) return EUIPartnerTask::Tasknew;
  return task.isFinish() ? EUIPartnerTask::Finish : EUIPartnerTask::Tasking;
}

// Tasks without a table row are left out, so users of the result may dereference getCsv()
// unchecked. They use the pointers at once and keep none, as a new task list replaces the records.
std::vector<const ZQPartnerTaskData*> tasksOn(int tab) {
  std::vector<const ZQPartnerTaskData*> listed;
  for (const auto& [id, task] : tasks().getPartnerTaskList())
    if (task.getCsv() && tabOf(task) == tab) listed.push_back(&task);
  return listed;
}

void showParty(const TaskCard& card, const ZQPartnerTaskData& task) {
  const auto party = task.getPartnerList();
  // This is the rate of the partners really sent, whereas a new task shows the one
  // getHighestRate() finds among the free partners.
  card.showRate(ZQPartnerTaskManager::getSuccessRate(*task.getCsv(), party));
  for (int place = 1; place <= TaskCard::kPlaces; ++place) {
    const ZQPartnerData* partner = entryOf(party, place);
    const ZQCsvPartner* row = partner ? partner->getCsv() : nullptr;
    // The place is hidden when it has no partner or when the partner has no table row.
    card.place(place)->SetActive(row);
    if (row) card.place(place)->FindChild("image_partnerhead")->SetUIImage(row->strHead);
  }
}

// A time is shown from one minute up; with 59 seconds left the card says that the task is ending,
// and once it is finished, that it is done.
void showLeftTime(const TaskCard& card, const ZQPartnerTaskData& task) {
  if (task.getLeftTime() >= kMinute) return card.showTime(task.getLeftTime());
  card.child("text_tasktime")
      ->SetPureText(gameText(task.isFinish() ? "uipartnertask_finish" : "uipartnertask_ending"));
}

}  // namespace

void uipartnertask::onInit() {
  // The timer goes on while the panel is hidden, so update() has to check for that itself;
  // onDestroy() stops it.
  _updateTimer.repeat(1, [this] { update(); });
}

void uipartnertask::onShow() {
  tasks().reqPartnerTaskList();
  refresh();
  refreshRedpoint();
}

// The library is a separate panel and would otherwise stay on screen without its tab.
void uipartnertask::onHide() { uipartnertasklib::Instance().SetShow(false); }

void uipartnertask::onTab(const UIObject& toggle, int tab) {
  // std::exchange stores the new tab and returns the old one, so only a real change refreshes.
  // This also ends the circle when refresh() switches on the toggle of the current tab: going from
  // 1 to 2 returns 1 and refreshes, and a second signal for 2 returns 2 and stops.
  if (toggle->GetToggleOn() && std::exchange(_epartnertask, tab) != tab) refresh();
}

void uipartnertask::refresh() {
  if (!IsShow()) return;
  // The order has to follow EUIPartnerTask, whose values start at 1 as entryOf() does: Finish is 3
  // and picks the third toggle.
  const std::vector<UIObject> toggles = {_toggle_tasknew, _toggle_tasking, _toggle_finish, _toggle_lib};
  entryOf(toggles, _epartnertask)->SetToggleOn(true);
  _uilist_newtask->SetActive(_epartnertask == EUIPartnerTask::Tasknew);
  _uilist_tasking->SetActive(_epartnertask == EUIPartnerTask::Tasking);
  _uilist_taskfinish->SetActive(_epartnertask == EUIPartnerTask::Finish);
  _button_getreward->SetActive(_epartnertask == EUIPartnerTask::Finish);
  uipartnertasklib::Instance().SetShow(_epartnertask == EUIPartnerTask::Lib);
  // The three lists share this text. It is hidden here because on the library tab no filler gets
  // far enough to set it.
  _text_none->SetActive(false);
  refreshNewTask();
  refreshTasking();
  refreshFinish();
  refreshTaskCount();
}

void uipartnertask::refreshRedpoint() {
  if (IsShow())
    _image_redpointfinish->SetActive(ZQRPManager::Instance().checkRP(RPSystem::PartnerTask, true));
}

void uipartnertask::fillList(const UIObject& list, const char* noneText,
                             const std::function<void(const TaskCard&, const ZQPartnerTaskData&)>& fill) {
  if (!list->IsActive()) return;
  const auto listed = tasksOn(_epartnertask);
  for (const ZQPartnerTaskData* task : listed) {
    const UIObject item = list->TryAddListItem();
    // update() reads this ID back from the item to find its task again.
    item->SetUserDataNumber(task->getCsv()->iID);
    const TaskCard card(item);
    card.showTask(*task->getCsv());
    card.showSpecialities(ZQPartnerTaskManager::getRequiredSpecs(*task->getCsv()));
    // Runs after the common part of the card is drawn, so what the tab sets itself has the last
    // word.
    fill(card, *task);
  }
  list->EndTryAddListItem();
  _text_none->SetActive(listed.empty());
  _text_none->SetPureText(gameText(noneText));
}

void uipartnertask::refreshNewTask() {
  // The lambda may hold this by reference, because fillList() calls it before returning and does
  // not store it.
  const auto free = tasks().getEnablePartnerList();
  fillList(_uilist_newtask, "uipartnertask_none_newtask",
           [&](const TaskCard& card, const ZQPartnerTaskData& task) {
             const ZQCsvPartnerTask& row = *task.getCsv();
             card.showTime(ZQPartnerTaskData::getDuration(row));
             card.child("slider_progress")->SetSliderValue(0);
             card.showRate(ZQPartnerTaskManager::getHighestRate(row, free).rate);
             for (int place = 1; place <= TaskCard::kPlaces; ++place) {
               // For a task with iPartnerNum 2, places 1 and 2 show the plus and the places after
               // them the empty background.
               card.place(place)->FindChild("image_bgplus")->SetActive(place <= row.iPartnerNum);
               card.place(place)->FindChild("image_bgnone")->SetActive(place > row.iPartnerNum);
             }
             bindButton(card.child("button_void"), row.iID, onButtonNew);
           });
}

void uipartnertask::refreshTasking() {
  fillList(_uilist_tasking, "uipartnertask_none_tasking", showParty);
  // Fills in the times and sliders at once, which showParty() does not set, so that new cards need
  // not wait for the timer.
  update();
}

void uipartnertask::refreshFinish() {
  fillList(_uilist_taskfinish, "uipartnertask_none_taskfinish",
           [](const TaskCard& card, const ZQPartnerTaskData& task) {
             showParty(card, task);
             showLeftTime(card, task);
           });
}

void uipartnertask::refreshTaskCount() {
  // The tab number advances with each text, so the texts must stand in the order of the enum. The
  // counts are taken for all three tabs, whichever is open.
  int tab = EUIPartnerTask::Tasknew;
  for (const UIObject& text : {_text_tasknew, _text_tasking, _text_finish}) {
    const auto count = std::ssize(tasksOn(tab++));
    text->SetActive(count > 0);
    text->SetPureText(formatText("(%d)", count));
  }
}

void uipartnertask::update() {
  if (!IsShow() || !_uilist_tasking->IsActive()) return;
  for (int i = 0; i < _uilist_tasking->GetListItemCount(); ++i) {
    const UIObject item = _uilist_tasking->GetListItemByIndex(i);
    const ZQPartnerTaskData* task = tasks().getPartnerTaskByID(numberOf(item));
    // The items date from the last refresh, so a task may have gone from the manager since.
    if (!task || !task->getCsv()) continue;
    const double duration = ZQPartnerTaskData::getDuration(*task->getCsv());
    showLeftTime(TaskCard(item), *task);
    // The slider shows the time elapsed: of a duration of 600 with 150 left, it stands at 450 of
    // 600.
    showShare(item->FindChild("slider_progress"), duration - task->getLeftTime(), duration);
    // Left to a timer because refresh() rebuilds the list that this loop is walking, and itself
    // calls update() through refreshTasking(). Afterwards the task belongs to the finished tab and
    // no longer turns up here.
    if (task->isFinish()) _refreshTimer.once(0, [this] { refresh(); });
  }
}

void uipartnertask::onButtonNew(int task) { uipartnertasknew::Instance().show(task); }

void uipartnertask::onbutton_getreward(const UIObject&) { tasks().reqPartnerTaskDone(); }

void uipartnertask::onbutton_close(const UIObject&) {
  SetShow(false);
  uipartnermain::Instance().show(EPartnerMain::List);
}

}  // namespace zq
