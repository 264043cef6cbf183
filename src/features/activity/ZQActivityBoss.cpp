#include "activity/ZQActivityBoss.h"

#include "common/NotBuilt.h"

void ZQActivityBoss::reset() { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossRecordAckG2C(const WhiteBossRecordAckG2C&) { NOT_BUILT; }
void ZQActivityBoss::onGetBossAuctionItemListAckM2C(const GetBossAuctionItemListAckM2C&) { NOT_BUILT; }
void ZQActivityBoss::onBidBossAuctionItemAckG2C(const BidBossAuctionItemAckG2C&) { NOT_BUILT; }
void ZQActivityBoss::onActivityAuctionRecordAckM2C(const ActivityAuctionRecordAckM2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossBattleBalanceNtfG2C(const WhiteBossBattleBalanceNtfG2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossInfoAckG2C(const WhiteBossInfoAckG2C&) { NOT_BUILT; }
void ZQActivityBoss::onGreenBossDpsNtfG2C(const GreenBossDpsNtfG2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossEnterAckG2C(const WhiteBossEnterAckG2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossStartNtfG2C(const WhiteBossStartNtfG2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossStatisticsNtfG2C(const WhiteBossStatisticsNtfG2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossRankListAckM2C(const WhiteBossRankListAckM2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossPersonalRankListAckM2C(const WhiteBossPersonalRankListAckM2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossStateAckM2C(const WhiteBossStateAckM2C&) { NOT_BUILT; }
void ZQActivityBoss::onGreenBossInfoAckG2C(const GreenBossInfoAckG2C&) { NOT_BUILT; }
void ZQActivityBoss::onWhiteBossCancelNtfM2C(const WhiteBossCancelNtfM2C&) { NOT_BUILT; }
void ZQActivityBoss::onGreenBossFlyResNtfG2C(const GreenBossFlyResNtfG2C&) { NOT_BUILT; }
void ZQActivityBoss::onGetAliveAuctionListAckM2C(const GetAliveAuctionListAckM2C&) { NOT_BUILT; }
void ZQActivityBoss::openUI() { NOT_BUILT; }
bool ZQActivityBoss::canShowMainButton() { NOT_BUILT; }
void ZQActivityBoss::refreshAuctionRP() { NOT_BUILT; }
