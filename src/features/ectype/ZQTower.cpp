#include "ectype/ZQTower.h"

#include "common/NotBuilt.h"

void ZQTower::reset() { NOT_BUILT; }
void ZQTower::onSendTowerInfoNtfG2C(const SendTowerInfoNtfG2C&) { NOT_BUILT; }
void ZQTower::onChallengeNextFloorAckG2C(const ChallengeNextFloorAckG2C&) { NOT_BUILT; }
void ZQTower::onSendChallengeResultAckG2C(const SendChallengeResultAckG2C&) { NOT_BUILT; }
void ZQTower::onTowerBuffAckG2C(const TowerBuffAckG2C&) { NOT_BUILT; }
void ZQTower::onTowerBuffSelectAckG2C(const TowerBuffSelectAckG2C&) { NOT_BUILT; }
void ZQTower::onSweepTowerAckG2C(const SweepTowerAckG2C&) { NOT_BUILT; }
