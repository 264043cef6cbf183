#pragma once

#include <vector>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQActivityBoss final : public Singleton<ZQActivityBoss> {
 public:
  void openUI();
  void reset();
  // The button of the white boss.
  bool canShowMainButton();
  void refreshAuctionRP();
  // The activities whose auction is open to the player.
  std::vector<int> listAliveLeagueAuction, listAliveCampAuction;

  void onWhiteBossRecordAckG2C(const WhiteBossRecordAckG2C& msg);
  void onGetBossAuctionItemListAckM2C(const GetBossAuctionItemListAckM2C& msg);
  void onBidBossAuctionItemAckG2C(const BidBossAuctionItemAckG2C& msg);
  void onActivityAuctionRecordAckM2C(const ActivityAuctionRecordAckM2C& msg);
  void onWhiteBossBattleBalanceNtfG2C(const WhiteBossBattleBalanceNtfG2C& msg);
  void onWhiteBossInfoAckG2C(const WhiteBossInfoAckG2C& msg);
  void onGreenBossDpsNtfG2C(const GreenBossDpsNtfG2C& msg);
  void onWhiteBossEnterAckG2C(const WhiteBossEnterAckG2C& msg);
  void onWhiteBossStartNtfG2C(const WhiteBossStartNtfG2C& msg);
  void onWhiteBossStatisticsNtfG2C(const WhiteBossStatisticsNtfG2C& msg);
  void onWhiteBossRankListAckM2C(const WhiteBossRankListAckM2C& msg);
  void onWhiteBossPersonalRankListAckM2C(const WhiteBossPersonalRankListAckM2C& msg);
  void onWhiteBossStateAckM2C(const WhiteBossStateAckM2C& msg);
  void onGreenBossInfoAckG2C(const GreenBossInfoAckG2C& msg);
  void onWhiteBossCancelNtfM2C(const WhiteBossCancelNtfM2C& msg);
  void onGreenBossFlyResNtfG2C(const GreenBossFlyResNtfG2C& msg);
  void onGetAliveAuctionListAckM2C(const GetAliveAuctionListAckM2C& msg);
};
