// The queue for a room, what runs in it, and the notices that are only passed on.
#include "activity/ZQActivity.h"
#include "activity/ZQActivityBlindDate.h"
#include "activity/ZQActivityBoss.h"
#include "activity/ZQActivityDance.h"
#include "activity/ZQActivityDropFloor.h"
#include "activity/activity.enums.h"
#include "activity/uiactivityconfirm.h"
#include "activity/uiactivityqueue.h"
#include "activity/uibonfire.h"
#include "activity/uinoticenumber.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "ui/notify.h"

namespace zq {

// Drives the room activity last announced by the server. The drop floor reports its own end, which
// clears the type; the dance runs until another type replaces it. The blind date is updated
// whatever the type.
void ZQActivity::update() {
  if (_nRoomActivityType == ERoomActivityType::eRoomActivityType_DropFloor) {
    if (!ZQActivityDropFloor::Instance().update()) _nRoomActivityType = 0;
  } else if (_nRoomActivityType == ERoomActivityType::eRoomActivityType_Dance) {
    ZQActivityDance::Instance().update();
  }
  ZQActivityBlindDate::Instance().update();
}

void ZQActivity::reqTakeRoomActivity(int activity) {
  TakeRoomActivityReqC2G req;
  req.set_activityid(activity);
  send(req);
}

void ZQActivity::reqLeaveActivityQueue(int activity, bool timeUp) {
  LeaveActivityQueueC2M req;
  req.set_activityid(activity);
  req.set_istimeup(timeUp ? 1 : 0);
  send(req);
}

// Hands back the result of send, so the caller can tell whether the request went out.
bool ZQActivity::reqEnterRoomEctype(int activity) {
  EnterRoomEctypeReqC2G req;
  req.set_activityid(activity);
  return send(req);
}

void ZQActivity::onTakeRoomActivityAckM2C(const TakeRoomActivityAckM2C& msg) {
  // The name of the result is also the key of the notice. An answer without a result, or with a
  // number that has no name, is dropped.
  const auto name = ERoomResult::members().name(msg.result());
  if (!msg.has_result() || !name) return;
  // Already waiting opens the queue just as a new place in it does, and the notice follows in
  // either case.
  if (msg.result() == ERoomResult::eRoomResult_Success || msg.result() == ERoomResult::eRoomResult_HaveWaited)
    uiactivityqueue::Instance().show(msg.activityid());
  notify(*name);
}

void ZQActivity::onLeaveActivityQueueNtfG2C(const LeaveActivityQueueNtfG2C&) {
  uiactivityqueue::Instance().close();
}

void ZQActivity::onAskToEnterRoomEctypeNtfG2C(const AskToEnterRoomEctypeNtfG2C& msg) {
  // The place in the queue has become an invitation, so the queue gives way to the confirmation.
  uiactivityqueue::Instance().close();
  uiactivityconfirm::Instance().show(msg.activityid());
}

void ZQActivity::onDoDropPlanNtfG2C(const DoDropPlanNtfG2C& msg) {
  _nRoomActivityType = ERoomActivityType::eRoomActivityType_DropFloor;
  // init() discards the previous plan, so a second notice starts the new one from its beginning.
  ZQActivityDropFloor::Instance().init(msg);
}

void ZQActivity::onDanceStepNtfG2C(const DanceStepNtfG2C& msg) {
  _nRoomActivityType = ERoomActivityType::eRoomActivityType_Dance;
  // The step goes first: the clearing step stops all effects, and in the reverse order it would
  // also stop the numbers that setProcessID has just put up.
  ZQActivityDance::Instance().setStepID(msg.stepid());
  ZQActivityDance::Instance().setProcessID(msg.processid());
}

void ZQActivity::onDanceShowUINtfG2C(const DanceShowUINtfG2C& msg) {
  uinoticenumber::Instance().show(msg.groupid());
}

void ZQActivity::onFireActivityInfoNtfG2C(const FireActivityInfoNtfG2C& msg) {
  uibonfire::Instance().show(msg.playernum(), msg.expadd(), msg.rollernum());
}

void ZQActivity::onSystemMsgNtf(std::optional<int> activity, std::optional<int> state) {
  // A missing activity equals no id, so it is ignored like a foreign one. The Null status is
  // skipped as well and leaves the boss state as it was.
  if (activity == ZQActivityID::WhiteBoss && state && *state != EActiveStatus::eActiveStatus_Null)
    ZQActivityBoss::Instance().setWhiteBossState(*state);
}

}  // namespace zq
