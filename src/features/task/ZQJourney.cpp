#include "task/ZQJourney.h"

#include "common/NotBuilt.h"

void ZQJourney::reset() { NOT_BUILT; }
void ZQJourney::onAchievementDetailDataAckG2C(const AchievementDetailDataAckG2C&) { NOT_BUILT; }
void ZQJourney::onAchievementAwardAckG2C(const AchievementAwardAckG2C&) { NOT_BUILT; }
void ZQJourney::onAchievementStateNtfG2C(const AchievementStateNtfG2C&) { NOT_BUILT; }
void ZQJourney::onRandOnlinePlayerNameAckM2C(const RandOnlinePlayerNameAckM2C&) { NOT_BUILT; }
void ZQJourney::onAchievementPointAwardAckG2C(const AchievementPointAwardAckG2C&) { NOT_BUILT; }
bool ZQJourney::isOpen() { NOT_BUILT; }
