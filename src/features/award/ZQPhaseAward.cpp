#include "award/ZQPhaseAward.h"

#include "common/NotBuilt.h"

void ZQPhaseAward::reset() { NOT_BUILT; }
void ZQPhaseAward::init() { NOT_BUILT; }
void ZQPhaseAward::onPhaseRewardInfoNtfG2C(const PhaseRewardInfoNtfG2C&) { NOT_BUILT; }
