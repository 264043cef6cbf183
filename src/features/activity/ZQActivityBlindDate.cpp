#include "activity/ZQActivityBlindDate.h"

#include "common/NotBuilt.h"

void ZQActivityBlindDate::reset() { NOT_BUILT; }
void ZQActivityBlindDate::onBlindDateStatusNtfG2C(const BlindDateStatusNtfG2C&) { NOT_BUILT; }
void ZQActivityBlindDate::onPartnerInfoAckM2C(const PartnerInfoAckM2C&) { NOT_BUILT; }
bool ZQActivityBlindDate::isMatched() { NOT_BUILT; }
bool ZQActivityBlindDate::isInArea() { NOT_BUILT; }
bool ZQActivityBlindDate::isPartnerInArea() { NOT_BUILT; }
void ZQActivityBlindDate::update() { NOT_BUILT; }
void ZQActivityBlindDate::onMapChangeFinish() { NOT_BUILT; }
