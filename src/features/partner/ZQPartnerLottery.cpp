#include "partner/ZQPartnerLottery.h"

#include "common/NotBuilt.h"

void ZQPartnerLottery::reset() { NOT_BUILT; }
void ZQPartnerLottery::initReq() { NOT_BUILT; }
void ZQPartnerLottery::onPartnerLotteryInfoNtfG2C(const PartnerLotteryInfoNtfG2C&) { NOT_BUILT; }
void ZQPartnerLottery::onParterLotteryResultNtfG2C(const ParterLotteryResultNtfG2C&) { NOT_BUILT; }
