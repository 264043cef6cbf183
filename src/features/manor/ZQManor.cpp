#include "manor/ZQManor.h"

#include "common/NotBuilt.h"

void ZQManor::reset() {
  listPetTrain.clear();
  iMyHouseLevel = 1;
  NOT_BUILT;
}
void ZQManor::update() { NOT_BUILT; }
void ZQManor::initRPCondition() { NOT_BUILT; }
void ZQManor::onManorInfoAckG2C(const ManorInfoAckG2C&) { NOT_BUILT; }
void ZQManor::onManorBidAckG2C(const ManorBidAckG2C&) { NOT_BUILT; }
void ZQManor::onManorOnEnterNtfG2C(const ManorOnEnterNtfG2C&) { NOT_BUILT; }
void ZQManor::onManorCallTeamAckG2C(const ManorCallTeamAckG2C&) { NOT_BUILT; }
void ZQManor::onManorLevelUpAckG2C(const ManorLevelUpAckG2C&) { NOT_BUILT; }
void ZQManor::onManorPutDecorationAckG2C(const ManorPutDecorationAckG2C&) { NOT_BUILT; }
void ZQManor::onManorDrinkAckG2C(const ManorDrinkAckG2C&) { NOT_BUILT; }
void ZQManor::onManorCallTeamateNtfG2C(const ManorCallTeamateNtfG2C&) { NOT_BUILT; }
void ZQManor::onManorBagItemAckG2C(const ManorBagItemAckG2C&) { NOT_BUILT; }
void ZQManor::onManorDecorationGetBackAckG2C(const ManorDecorationGetBackAckG2C&) { NOT_BUILT; }
void ZQManor::onManorItemChangeAckG2C(const ManorItemChangeAckG2C&) { NOT_BUILT; }
void ZQManor::onManorBidAckM2C(const ManorBidAckM2C&) { NOT_BUILT; }
void ZQManor::onManorMyManorIDNtfG2C(const ManorMyManorIDNtfG2C&) { NOT_BUILT; }
void ZQManor::onManorInfoListAckG2C(const ManorInfoListAckG2C&) { NOT_BUILT; }
void ZQManor::onManorDrinkExpAddAckG2C(const ManorDrinkExpAddAckG2C&) { NOT_BUILT; }
void ZQManor::onManorDrinkEndNtfG2C(const ManorDrinkEndNtfG2C&) { NOT_BUILT; }
void ZQManor::onFetchManorItemAwardAckG2C(const FetchManorItemAwardAckG2C&) { NOT_BUILT; }
void ZQManor::onManorAwardInfoAckG2C(const ManorAwardInfoAckG2C&) { NOT_BUILT; }
void ZQManor::onDrinkLeftTimeNtfG2C(const DrinkLeftTimeNtfG2C&) { NOT_BUILT; }
void ZQManor::onShowManorAwardNoticeNtfG2C(const ShowManorAwardNoticeNtfG2C&) { NOT_BUILT; }
void ZQManor::onManorComfortNtfG2C(const ManorComfortNtfG2C&) { NOT_BUILT; }
void ZQManor::testHouse(int) { NOT_BUILT; }
void ZQManor::reqEnter(std::int64_t) { NOT_BUILT; }
void ZQManor::leave() { NOT_BUILT; }
void ZQManor::resetForChangeMap() { NOT_BUILT; }
void ZQManor::onManorEnterSight(const RecordList<SnapShotManorData>& manors) { NOT_BUILT; }
void ZQManor::onExitSightNtfG2C(const ExitSightNtfG2C& msg) { NOT_BUILT; }
bool ZQManor::isDrinking() { NOT_BUILT; }
void ZQManor::onNotifyEdit(int object) { NOT_BUILT; }
