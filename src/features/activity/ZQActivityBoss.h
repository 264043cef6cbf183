// The world bosses as the servers report them: the white one that the factions fight over, the green one that
// lives on several lines of its map, and the auction of their loot.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "core/Throttle.h"
#include "core/ZQEventManager.h"
#include "protocol/boss_protocol_fwd.h"

namespace zq {

struct ZQCsvDayactivity;
struct ZQCsvWhiteBossCfg;

struct WhiteBossRank {
  std::string name;
  int score;
};

struct WhiteBossFighter {
  std::string name;
  int level, prof, sex;
};

struct GreenBossLine {
  int lineid;  // from 0
  std::int64_t hp;
  int mapid, serverid;
};

struct GreenBossRank {
  int iRank;
  std::int64_t iHurt;
  std::string strName;
};

// Each activity has an auction of its own in each pool.
struct BossAuction {
  static constexpr int kLeague = 1, kFaction = 2;
  auto operator<=>(const BossAuction&) const = default;

  int pool = -1, activity = -1;
};

// Moments are on the server's wall clock, as ZQGameClient::getServerTime is.
struct BossAuctionItem {
  static constexpr int kMoney = 1, kLockGold = 2;  // iMoneyType of an item's price row

  int id, itemid;
  int price, maxprice, initprice, looptimes;
  double locktime;  // the end of its sale
  std::int64_t ownerid;
};

struct BossAuctionRecord {
  static constexpr int kPerPage = 6;

  double timestamp;
  int itemid, price;
};

// As the servers tell it to whoever enters the world.
struct ToldBosses {
  int nLeagueScore = 0, nLeagueRank = 0, nPersonScore = 0, nPersonRank = 0;
  int nFactionAScore = 0, nFactionBScore = 0;
  int nDailyChallengeCount = 0, nSelfLeagueMemberCount = 0;
  // The leagues of factions A and B, and the players of the role's own.
  std::vector<WhiteBossRank> Faction2RankList, Faction3RankList, PersonalRankList;
  std::vector<WhiteBossFighter> OpponentTeamMembers;

  int eAuctionState = 0;  // of KBossAuctionState
  int nMaxRecordNum = 0;  // of the auction whose records came last
  // The activities whose auction is open to the player.
  std::vector<int> listAliveLeagueAuction, listAliveCampAuction;

  int nGreenBossID = 0, nNoticeGreenBossID = 0;  // the monster that is up, and the one announced
  int nGreenBossCount = 0;
  std::vector<GreenBossLine> listGreenBossHP;  // by line
  std::vector<GreenBossRank> listGreenBossRank;
  int iMyGreenBossRank = 0;
  std::int64_t iMyGreenBossDps = 0;
  double fGreenBossDpsNtfTime = 0;

 protected:
  std::map<int, int> _dicWhiteBossNpcState;
  Throttle _fReqPersonalRankTime;

  std::map<BossAuction, std::vector<BossAuctionItem>> _dicAuctionItemData;
  std::map<BossAuction, int> _dicBonus, _dicBonusLockGold;
  // An auction is in here from its first answer on, even without records.
  std::map<BossAuction, std::map<std::int64_t, BossAuctionRecord>> _dicAuctionRecord;
  bool _bReqRecordByUIAuction = false;
  Throttle _fReqRecordByUIAuctionTime, _fRefreshAuctionRPTime;
};

// What only this client knows.
struct OwnBosses {
  double fStartWhiteBossTime = 0;  // 0 outside a battle

 protected:
  int _nWhiteBossState = 0;
  double _whiteBossStateTime = 0;  // since when, by the server's clock
  bool _bShowGreenBossUI = false;  // after the flight to another line, which enters the world anew
};

class ZQActivityBoss final : public Singleton<ZQActivityBoss>, public ToldBosses, public OwnBosses {
 public:
  void reset();
  void forgetRole() { static_cast<OwnBosses&>(*this) = {}; }
  void onMapChangeStart();
  void onMapChangeFinish();

  // ---- the white boss
  const ZQCsvWhiteBossCfg* cfgCsv = nullptr;

  void openUI() { reqWhiteBossInfo(); }
  // Of EActiveStatus.
  void setWhiteBossState(int status);
  bool canShowMainButton();
  // From the end of the white boss until its last auction is over.
  bool isLootOnSale() const;
  // The minutes of the day at which its battles begin.
  std::vector<int> getStartMinutes() const;
  // Of EWhiteBossState.
  std::optional<int> getWhiteBossNpcState(int npc) const;
  int getActiveNpcCount(int map) const;

  void reqWhiteBossInfo();
  void reqWhiteBossState();
  void reqWhiteBossRankList(int type);
  void reqWhiteBossPersonalRankList();
  void reqCancelMatching();
  void reqBossRecord();
  void onWhiteBossInfoAckG2C(const WhiteBossInfoAckG2C& msg);
  void onWhiteBossStateAckM2C(const WhiteBossStateAckM2C& msg);
  void onWhiteBossRankListAckM2C(const WhiteBossRankListAckM2C& msg);
  void onWhiteBossPersonalRankListAckM2C(const WhiteBossPersonalRankListAckM2C& msg);
  void onWhiteBossEnterAckG2C(const WhiteBossEnterAckG2C& msg);
  void onWhiteBossCancelNtfM2C(const WhiteBossCancelNtfM2C& msg);
  void onWhiteBossStartNtfG2C(const WhiteBossStartNtfG2C& msg);
  void onWhiteBossStatisticsNtfG2C(const WhiteBossStatisticsNtfG2C& msg);
  void onWhiteBossBattleBalanceNtfG2C(const WhiteBossBattleBalanceNtfG2C& msg);
  void onWhiteBossRecordAckG2C(const WhiteBossRecordAckG2C&) {}

  // ---- the auction
  // The next answer replaces the items: keep their ids.
  const std::vector<BossAuctionItem>& getAuctionItems(BossAuction auction) const;
  const BossAuctionItem* getAuctionItemData(BossAuction auction, int id) const;
  int getBonus(BossAuction auction) const;
  int getBonusLockGold(BossAuction auction) const;
  // Positions count from 1.
  const BossAuctionRecord* getAuctionRecord(BossAuction auction, int position) const;
  bool hasReqAuctionRecord(BossAuction auction) const { return _dicAuctionRecord.contains(auction); }
  bool canShowAuction(int activity) const;
  // The minute of the day until which the leagues are buying; 0 when they aren't.
  int getLeagueAuctionEndTime() const;
  void refreshAuctionRP();

  void reqBossAuctionItemList(BossAuction auction);
  void reqBidBossAuctionItem(BossAuction auction, int id, int price, bool fixed);
  // Both count from 0, and both are included.
  void reqAuctionRecord(BossAuction auction, int first, int last);
  // Only to learn whether there are any.
  void reqAuctionRecordByUIAuction(BossAuction auction);
  void reqAliveAuctionList();
  void onGetBossAuctionItemListAckM2C(const GetBossAuctionItemListAckM2C& msg);
  void onBidBossAuctionItemAckG2C(const BidBossAuctionItemAckG2C& msg);
  void onActivityAuctionRecordAckM2C(const ActivityAuctionRecordAckM2C& msg);
  void onGetAliveAuctionListAckM2C(const GetAliveAuctionListAckM2C& msg);

  // ---- the green boss
  std::int64_t getMaxGreenBossLeftHP() const;
  const GreenBossLine* getGreenBossInfoByLineId(int line) const;
  void reqGreenBossInfo();
  void onGreenBossInfoAckG2C(const GreenBossInfoAckG2C& msg);
  void onGreenBossDpsNtfG2C(const GreenBossDpsNtfG2C& msg);
  void onGreenBossFlyResNtfG2C(const GreenBossFlyResNtfG2C&) { _bShowGreenBossUI = true; }

 private:
  bool isWhiteBossOffered() const;
  double lootEnd() const;
  void onEvent(const ZQEvent& event);
  template <class Message>
  void takeRanks(const Message& msg);
  void takeBid(const BidBossAuctionItemAckG2C& msg);

  const ZQCsvDayactivity* _whiteBossActivityCsv = nullptr;
  EventListener _onEvent{[this](const ZQEvent& event) { onEvent(event); }};
};

}  // namespace zq
