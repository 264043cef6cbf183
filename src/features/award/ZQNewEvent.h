#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQNewEvent final : public Singleton<ZQNewEvent> {
 public:
  void reset();
  void checkRedpoint();

  void onLevelRushInfoAckG2C(const LevelRushInfoAckG2C& msg);
  void onFetchLevelRushAwardAckG2C(const FetchLevelRushAwardAckG2C& msg);
  void onExpTransRushInfoAckG2C(const ExpTransRushInfoAckG2C& msg);
  void onFetchExpTransRushAwardAckG2C(const FetchExpTransRushAwardAckG2C& msg);
  void onServiceTimeAckM2C(const ServiceTimeAckM2C& msg);
  void onGetChestEventInfoAckG2C(const GetChestEventInfoAckG2C& msg);
  void onGetChestEventRewardAckG2C(const GetChestEventRewardAckG2C& msg);
  void onNewEventAckG2C(const NewEventAckG2C& msg);
  void onGroupChampionAckG2C(const GroupChampionAckG2C& msg);
  void onBetaWelfareAckG2C(const BetaWelfareAckG2C& msg);
  void onChargeWelfareAckG2C(const ChargeWelfareAckG2C& msg);
};
