/*
 * Offers a room that is ready for twenty seconds and passes the player's decision to ZQActivity.
 * show stores the activity's row and the starting time, and both outlast a hidden dialog, so
 * autoShow can bring it back with the time that remains. Cancelling, closing and running out of
 * time all go through leave, which gives up the place in the queue and forgets the match.
 */
#include "activity/uiactivityconfirm.h"

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ectype.enums.h"
#include "host/Platform.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kAnswerTime = 20;
}

void uiactivityconfirm::show(int activity) {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  if (!row) return;
  _activityCsv = row;
  _fStartTime = playTime();
  showOrRedraw();
}

void uiactivityconfirm::autoShow() {
  if (_activityCsv && secondsLeft() >= 0 && !IsShow()) SetShow(true);
}

void uiactivityconfirm::close() {
  _activityCsv = nullptr;
  _fStartTime = 0;
  if (IsShow()) SetShow(false);
}

double uiactivityconfirm::secondsLeft() const { return kAnswerTime - (playTime() - _fStartTime); }

void uiactivityconfirm::onShow() {
  CS_PhoneVibrate("0;500");
  _text_message->SetText(gameText("uiactivityconfirm_join", ZQActivity::getActivityName(_activityCsv)));
  _updateTimer.repeat(0.5, [this] { update(); });
  update();
}

void uiactivityconfirm::update() {
  // Rounding comes before the test, so 0 is still shown at 20.4 seconds and the place is given up
  // slightly after the twenty.
  const double left = roundHalfUp(secondsLeft());
  if (left < 0) return leave(true);
  _text_lefttime->SetPureText(formatText("%d", left));
}

void uiactivityconfirm::onbutton_ok(const UIObject&) {
  // Inside a dungeon of any kind but the league's, the dialog stays open and its time runs on.
  const ZQCsvEctypeBaseInfo* dungeon = ZQSceneManager::Instance().csvEctypeBaseInfo;
  if (dungeon && dungeon->iEnterPeopleType != EEnterPeopleType::eLeague)
    return notify("uiactivityconfirm_inectype");
  // The match stays pending until the room, since the request may be lost with the connection.
  if (!_activityCsv || ZQActivity::Instance().reqEnterRoomEctype(_activityCsv->iActivityID)) SetShow(false);
}

void uiactivityconfirm::leave(bool timeUp) {
  // The request has to go first, because close clears the row it needs.
  if (_activityCsv) ZQActivity::Instance().reqLeaveActivityQueue(_activityCsv->iActivityID, timeUp);
  close();
}

}  // namespace zq
