#include "arena/ZQRanking.h"

#include "common/NotBuilt.h"

void ZQRanking::reset() { NOT_BUILT; }
void ZQRanking::onRankListAckM2C(const RankListAckM2C&) { NOT_BUILT; }
