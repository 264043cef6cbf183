#include "award/ZQDayRoll.h"

#include "common/NotBuilt.h"

void ZQDayRoll::reset() { NOT_BUILT; }
void ZQDayRoll::onDayRollInfoNtfG2C(const DayRollInfoNtfG2C&) { NOT_BUILT; }
void ZQDayRoll::onDayRollAckG2C(const DayRollAckG2C&) { NOT_BUILT; }
bool ZQDayRoll::getRedpoint() { NOT_BUILT; }
