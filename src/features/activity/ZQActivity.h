#pragma once

#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/messages.h"

struct ZQCsvDayactivity;

class ZQActivity final : public Singleton<ZQActivity> {
 public:
  void reset();
  void update();
  void initReq();
  void initNews();
  void checkTimeActivity();

  int nActivityEnergy = 0;
  bool getRedPoint();
  // An activity that is marked as new is open to the player.
  bool getShowNew();
  void join(int activity);

  // As the role's faction calls it.
  static std::string getActivityName(const ZQCsvDayactivity* row);
  // Today's slots, each "HH:MM-HH:MM". An activity without any is open all day.
  static const std::vector<std::string>& getTimeSlot(const ZQCsvDayactivity& row);
  static bool meetWeekDay(const ZQCsvDayactivity& row);
  // On an opening day, and within a slot or its last minute.
  static bool meetTimeSlot(const ZQCsvDayactivity& row);

  void onSystemMsgNtf(std::optional<int> activity, std::optional<int> state);

  void onRefreshActivityEnergyAckG2C(const RefreshActivityEnergyAckG2C& msg);
  void onActivityListAckG2C(const ActivityListAckG2C& msg);
  void onRefreshActivityDataAckG2C(const RefreshActivityDataAckG2C& msg);
  void onRefreshActivityScoreAwardAckG2C(const RefreshActivityScoreAwardAckG2C& msg);
  void onRefreshActivityTotalScoreNtfG2C(const RefreshActivityTotalScoreNtfG2C& msg);
  void onActivityFindListAckG2C(const ActivityFindListAckG2C& msg);
  void onTakeActivityFindAwardAckG2C(const TakeActivityFindAwardAckG2C& msg);
  void onTakeActivityFindAwardAllAckG2C(const TakeActivityFindAwardAllAckG2C& msg);
  void onDoDropPlanNtfG2C(const DoDropPlanNtfG2C& msg);
  void onAskToEnterRoomEctypeNtfG2C(const AskToEnterRoomEctypeNtfG2C& msg);
  void onTakeRoomActivityAckM2C(const TakeRoomActivityAckM2C& msg);
  void onDanceStepNtfG2C(const DanceStepNtfG2C& msg);
  void onExpTransmitAckG2C(const ExpTransmitAckG2C& msg);
  void onAskExpTransmitReqG2C(const AskExpTransmitReqG2C& msg);
  void onFireActivityInfoNtfG2C(const FireActivityInfoNtfG2C& msg);
  void onExpTransmitAckM2C(const ExpTransmitAckM2C& msg);
  void onExpTransmitFinishNtfM2C(const ExpTransmitFinishNtfM2C& msg);
  void onExpTransmitCheckOKNtfG2C(const ExpTransmitCheckOKNtfG2C& msg);
  void onDanceShowUINtfG2C(const DanceShowUINtfG2C& msg);
  void onNoticeActivityNtfG2C(const NoticeActivityNtfG2C& msg);
  void OnOnloginActivityScoreAwardAckG2C(const OnloginActivityScoreAwardAckG2C& msg);
  void onActivityListSateNtfG2C(const ActivityListSateNtfG2C& msg);
  void onLeaveActivityQueueNtfG2C(const LeaveActivityQueueNtfG2C& msg);
  void onMapChangeFinish();
  bool isExptransmiting();
  void checkLevelActivityNews();
};
