#include "activity/ZQActivity.h"

#include "activity/uiactivitylist.h"
#include "common/NotBuilt.h"
#include "item/uiproduce.h"
#include "protocol/activity_protocol.h"
#include "ui/notify.h"

template class Singleton<ZQActivity>;

void ZQActivity::reset() { NOT_BUILT; }
void ZQActivity::update() { NOT_BUILT; }
void ZQActivity::initReq() { NOT_BUILT; }
void ZQActivity::initNews() { NOT_BUILT; }
void ZQActivity::checkTimeActivity() { NOT_BUILT; }
void ZQActivity::onActivityListAckG2C(const ActivityListAckG2C&) { NOT_BUILT; }
void ZQActivity::onRefreshActivityDataAckG2C(const RefreshActivityDataAckG2C&) { NOT_BUILT; }
void ZQActivity::onRefreshActivityScoreAwardAckG2C(const RefreshActivityScoreAwardAckG2C&) { NOT_BUILT; }
void ZQActivity::onRefreshActivityTotalScoreNtfG2C(const RefreshActivityTotalScoreNtfG2C&) { NOT_BUILT; }
void ZQActivity::onActivityFindListAckG2C(const ActivityFindListAckG2C&) { NOT_BUILT; }
void ZQActivity::onTakeActivityFindAwardAckG2C(const TakeActivityFindAwardAckG2C&) { NOT_BUILT; }
void ZQActivity::onTakeActivityFindAwardAllAckG2C(const TakeActivityFindAwardAllAckG2C&) { NOT_BUILT; }
void ZQActivity::onDoDropPlanNtfG2C(const DoDropPlanNtfG2C&) { NOT_BUILT; }
void ZQActivity::onAskToEnterRoomEctypeNtfG2C(const AskToEnterRoomEctypeNtfG2C&) { NOT_BUILT; }
void ZQActivity::onTakeRoomActivityAckM2C(const TakeRoomActivityAckM2C&) { NOT_BUILT; }
void ZQActivity::onDanceStepNtfG2C(const DanceStepNtfG2C&) { NOT_BUILT; }
void ZQActivity::onExpTransmitAckG2C(const ExpTransmitAckG2C&) { NOT_BUILT; }
void ZQActivity::onAskExpTransmitReqG2C(const AskExpTransmitReqG2C&) { NOT_BUILT; }
void ZQActivity::onFireActivityInfoNtfG2C(const FireActivityInfoNtfG2C&) { NOT_BUILT; }
void ZQActivity::onExpTransmitAckM2C(const ExpTransmitAckM2C&) { NOT_BUILT; }
void ZQActivity::onExpTransmitFinishNtfM2C(const ExpTransmitFinishNtfM2C&) { NOT_BUILT; }
void ZQActivity::onExpTransmitCheckOKNtfG2C(const ExpTransmitCheckOKNtfG2C&) { NOT_BUILT; }
void ZQActivity::onDanceShowUINtfG2C(const DanceShowUINtfG2C&) { NOT_BUILT; }
void ZQActivity::onNoticeActivityNtfG2C(const NoticeActivityNtfG2C&) { NOT_BUILT; }
void ZQActivity::OnOnloginActivityScoreAwardAckG2C(const OnloginActivityScoreAwardAckG2C&) { NOT_BUILT; }
void ZQActivity::onActivityListSateNtfG2C(const ActivityListSateNtfG2C&) { NOT_BUILT; }
void ZQActivity::onLeaveActivityQueueNtfG2C(const LeaveActivityQueueNtfG2C&) { NOT_BUILT; }
void ZQActivity::onMapChangeFinish() { NOT_BUILT; }
bool ZQActivity::isExptransmiting() const { NOT_BUILT; }
void ZQActivity::checkLevelActivityNews() { NOT_BUILT; }
bool ZQActivity::getRedPoint() const { NOT_BUILT; }
void ZQActivity::join(int activity) { NOT_BUILT; }

void ZQActivity::onRefreshActivityEnergyAckG2C(const RefreshActivityEnergyAckG2C& msg) {
  nActivityEnergy = msg.activityvalue();
  if (msg.offset() > 0) notify("ActivityEnergy_add", msg.offset());
  uiactivitylist::Instance().refreshActivityEnergy();
  uiproduce::Instance().refreshActivityEnergy();
}
void ZQActivity::onSystemMsgNtf(std::optional<int> activity, std::optional<int> state) { NOT_BUILT; }
void ZQActivity::reqOnJoinActivityForScript(int) { NOT_BUILT; }
void ZQActivity::addNewsid(int) { NOT_BUILT; }
void ZQActivity::reqExpTransmitReq(std::int64_t) { NOT_BUILT; }
std::optional<int> ZQActivity::getExptransmitLevel() const { NOT_BUILT; }
std::optional<int> ZQActivity::getExptransmitedLevel() const { NOT_BUILT; }
int ZQActivity::getExptransmitCount() const { NOT_BUILT; }
int ZQActivity::getExptransmitedCount() const { NOT_BUILT; }
int ZQActivity::getExptransmitMaxCount(std::optional<int>) const { NOT_BUILT; }
int ZQActivity::getExptransmitedMaxCount(std::optional<int>) const { NOT_BUILT; }
