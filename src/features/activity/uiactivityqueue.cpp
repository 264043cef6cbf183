/*
 * Shows the waiting text with moving dots and keeps the cancel button locked for the first
 * seconds. show() stores the activity and the start time, onShow() starts the half-second timer,
 * and update() counts down until the button is free. The activity stays set while the dialog is
 * hidden, which lets autoShow() bring it back.
 */
#include "activity/uiactivityqueue.h"

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"

namespace zq {
namespace {
constexpr double kCancelLock = 3;
}

void uiactivityqueue::show(int activity) {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  if (!row) return;
  _activityCsv = row;
  // Taken here and not in onShow(), so that autoShow() does not start the lock again.
  _fStartTime = playTime();
  showOrRedraw([this] { begin(); });
}

void uiactivityqueue::autoShow() {
  if (_activityCsv && !IsShow()) SetShow(true);
}

void uiactivityqueue::close() {
  // Cleared before hiding, so that autoShow() cannot reopen it.
  _activityCsv = nullptr;
  _fStartTime = 0;
  if (IsShow()) SetShow(false);
}

void uiactivityqueue::onShow() {
  _updateTimer.repeat(0.5, [this] { update(); });
  _nUpdateCount = 0;
  begin();
}

void uiactivityqueue::begin() {
  _strQueue =
      formatText("%s: %s", ZQActivity::getActivityName(_activityCsv), gameText("uiactivityqueue_queuing"));
  _text_queue->SetText(_strQueue + std::string(_nUpdateCount % 4, '.'));
  _bReactiveCancel = false;
  _button_cancel->SetEnabled(false);
}

void uiactivityqueue::update() {
  _text_queue->SetText(_strQueue + std::string(++_nUpdateCount % 4, '.'));
  if (_bReactiveCancel) return;
  const double left = roundHalfUp(kCancelLock - (playTime() - _fStartTime));
  const std::string cancel = gameText("uiactivityqueue_cancel");
  // A rounded rest of 0 is still shown and locked; the button is freed below 0.
  _bReactiveCancel = left < 0;
  _text_cancel->SetText(_bReactiveCancel ? cancel : formatText("%s(%d)", cancel, left));
  _button_cancel->SetEnabled(_bReactiveCancel);
}

void uiactivityqueue::onbutton_cancel(const UIObject&) {
  // Must come before close(), which clears the activity.
  if (_activityCsv) ZQActivity::Instance().reqLeaveActivityQueue(_activityCsv->iActivityID, false);
  close();
}

}  // namespace zq
