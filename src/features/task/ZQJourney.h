#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQJourney final : public Singleton<ZQJourney> {
 public:
  void reset();
  bool isOpen();

  void onAchievementDetailDataAckG2C(const AchievementDetailDataAckG2C& msg);
  void onAchievementAwardAckG2C(const AchievementAwardAckG2C& msg);
  void onAchievementStateNtfG2C(const AchievementStateNtfG2C& msg);
  void onRandOnlinePlayerNameAckM2C(const RandOnlinePlayerNameAckM2C& msg);
  void onAchievementPointAwardAckG2C(const AchievementPointAwardAckG2C& msg);
};
