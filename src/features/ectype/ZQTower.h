#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQTower final : public Singleton<ZQTower> {
 public:
  void reset();

  void onSendTowerInfoNtfG2C(const SendTowerInfoNtfG2C& msg);
  void onChallengeNextFloorAckG2C(const ChallengeNextFloorAckG2C& msg);
  void onSendChallengeResultAckG2C(const SendChallengeResultAckG2C& msg);
  void onTowerBuffAckG2C(const TowerBuffAckG2C& msg);
  void onTowerBuffSelectAckG2C(const TowerBuffSelectAckG2C& msg);
  void onSweepTowerAckG2C(const SweepTowerAckG2C& msg);
};
