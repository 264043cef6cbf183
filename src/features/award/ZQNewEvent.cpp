#include "award/ZQNewEvent.h"

#include "common/NotBuilt.h"

void ZQNewEvent::reset() { NOT_BUILT; }
void ZQNewEvent::checkRedpoint() { NOT_BUILT; }
void ZQNewEvent::onLevelRushInfoAckG2C(const LevelRushInfoAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onFetchLevelRushAwardAckG2C(const FetchLevelRushAwardAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onExpTransRushInfoAckG2C(const ExpTransRushInfoAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onFetchExpTransRushAwardAckG2C(const FetchExpTransRushAwardAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onServiceTimeAckM2C(const ServiceTimeAckM2C&) { NOT_BUILT; }
void ZQNewEvent::onGetChestEventInfoAckG2C(const GetChestEventInfoAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onGetChestEventRewardAckG2C(const GetChestEventRewardAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onNewEventAckG2C(const NewEventAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onGroupChampionAckG2C(const GroupChampionAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onBetaWelfareAckG2C(const BetaWelfareAckG2C&) { NOT_BUILT; }
void ZQNewEvent::onChargeWelfareAckG2C(const ChargeWelfareAckG2C&) { NOT_BUILT; }
