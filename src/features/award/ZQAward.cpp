#include "award/ZQAward.h"

#include "common/NotBuilt.h"

void ZQAward::reset() { NOT_BUILT; }
void ZQAward::initReq() { NOT_BUILT; }
void ZQAward::onLoginAwardInfoAckG2C(const LoginAwardInfoAckG2C&) { NOT_BUILT; }
void ZQAward::onLoginAwardAckG2C(const LoginAwardAckG2C&) { NOT_BUILT; }
void ZQAward::onOnLineAwardInfoAckG2C(const OnLineAwardInfoAckG2C&) { NOT_BUILT; }
void ZQAward::onOnLineAwardAckG2C(const OnLineAwardAckG2C&) { NOT_BUILT; }
void ZQAward::onFetchLevelAwardAckG2C(const FetchLevelAwardAckG2C&) { NOT_BUILT; }
void ZQAward::onLevelAwardListAckG2C(const LevelAwardListAckG2C&) { NOT_BUILT; }
void ZQAward::onShowTomorrowLoginAwardNtfG2C(const ShowTomorrowLoginAwardNtfG2C&) { NOT_BUILT; }
void ZQAward::onHideTomorrowLoginAwardNtfG2C(const HideTomorrowLoginAwardNtfG2C&) { NOT_BUILT; }
void ZQAward::checkRedpoint() { NOT_BUILT; }
bool ZQAward::is7DayShow() { NOT_BUILT; }
bool ZQAward::getAward7DayRedpoint() { NOT_BUILT; }
bool ZQAward::getSecondDay() { NOT_BUILT; }
void ZQAward::reqFetchTomorrowAward() { NOT_BUILT; }
