/*
 * Lists the steps of the event selected in the hub and scrolls to the first one that is due. The
 * hub's selection picks the event, refresh copies its steps, and the list then fills its rows from
 * that copy.
 */
#include "award/uineweventlevelevent.h"

#include "award/ZQNewEvent.h"
#include "award/award.enums.h"
#include "award/uineweventmain.h"
#include "ui/listen.h"

namespace zq {
namespace {
int selectedRow() { return uineweventmain::Instance().nSelectID.value_or(0); }
}  // namespace

void uineweventlevelevent::onInit() {
  onFillRow(_uilist_reward_levelevent, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
}

void uineweventlevelevent::onShow() {
  ZQNewEvent::Instance().reqNewEventByID(selectedRow());
  refresh();
}

void uineweventlevelevent::refresh() {
  // A selected row without steps leaves the last listing as it was.
  if (!IsShow() || !hasEventSteps(selectedRow())) return;
  // Kept beside the steps, so that rows filled later match them even if the hub's selection has
  // moved on.
  _event = selectedRow();
  showEventHead(*this, _event);
  _listShow = eventSteps(_event);
  _uilist_reward_levelevent->SetListLoopModeCount(static_cast<int>(_listShow.size()));
  if (const auto due = firstDueStep(_listShow)) _uilist_reward_levelevent->SetListItemInMaskCenter(*due);
}

void uineweventlevelevent::onLoopSetData(const UIObject& item, int index) {
  if (IsShow() && index >= 0 && index < std::ssize(_listShow)) showEventStep(item, _event, _listShow[index]);
}

bool uineweventlevelevent::getRedpoint(int row) const {
  const ZQNewEvent& events = ZQNewEvent::Instance();
  if (row == ZQNewEventCsvID::Level) return events.isShowLevelRP();
  if (row == ZQNewEventCsvID::Chuangong) return events.isShowTransRP();
  return row == ZQNewEventCsvID::Chest && events.isShowChestRP();
}

}  // namespace zq
