// The world bosses: a battle for the white one that the role always wins, the auction after it, and the green
// one on three lines of the marsh.
#include <algorithm>

#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvWhiteBossRewardAuctionPrice.h"
#include "activity/activity.enums.h"
#include "common/Timer.h"
#include "headless/HeadlessHost.h"
#include "network/protocol.enums.h"
#include "protocol/boss_protocol.h"
#include "protocol/chat_protocol.h"
#include "sample/servers/SampleActivities.h"
#include "sample/servers/SampleServer.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

// Ids of what pay() takes, not amounts.
constexpr int kMoney = 1, kLockGold = 3;
constexpr int kJoinScript = 10001, kGlade = 2000;
constexpr int kMarsh = 2, kOldMire = 302, kFirstServer = 100;

// Takes the record by value, which relies on it being a handle to the entry just added to the
// message.
void rank(WhiteBossRankData out, const std::string& name, int score) {
  out.set_name(name);
  out.set_score(score);
}

// Keeps the state of both bosses. For the white one, the join script sets _matching, the arrival
// in the glade turns that into a fight, and a timer ends it with a win. The auction doesn't follow
// by itself: a terminal line opens it, and bids then empty _lots one by one.
class SampleBosses final : public SampleFeature, public Singleton<SampleBosses> {
 public:
  void serve() override {
    serveWhite();
    serveAuction();
    on([this](const GreenBossInfoReqC2M&) { tellGreen(); });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("stagover", "the hunt for the white boss ends, and its loot goes on sale",
                 [this] { openAuction(); });
    // Only sets the flag. The client learns of it with the answer to its next request.
    terminal.add("warden", "the green boss rises in the marsh", [this] { _greenUp = true; });
    terminal.add("wardenhit", "you and others hurt it", [] {
      GreenBossDpsNtfG2C ntf;
      for (const auto& [name, hurt] :
           {std::pair<std::string, int>{"Linnet", 9000}, {role().name, 7500}, {"Rook", 700}}) {
        GreenBossRankData entry = ntf.add_ranklist();
        // The size after adding is the rank, so the first entry gets 1 and the entries have to be
        // written from the greatest damage down.
        entry.set_rank(ntf.ranklist().size());
        entry.set_name(name);
        entry.set_hurt(Int64(hurt));
      }
      // Has to agree with the role's entry above, the second one with 7500.
      ntf.set_myrank(2);
      ntf.set_mydps(Int64(7500));
      send(ntf);
    });
  }

  void onEnterMap(int map) override {
    // Arriving on whatever map uses up the wish to join. Whoever goes elsewhere while waiting is
    // no longer matched, and the pending change to the glade does nothing.
    const bool begins = std::exchange(_matching, false);
    // A fight begins by joining, or goes on if the glade is entered again before it has ended.
    // Coming to the glade without either starts nothing, and another map ends it.
    _fighting = map == kGlade && (begins || _fighting);
    // Otherwise the timer of the fight left behind could still grant a win on the new map.
    _fightTimer.stop();
    if (_fighting) fight(begins);
  }

 private:
  // A template because the information and the rank list are different messages with the same rank
  // fields.
  template <class Answer>
  Answer withRanks() const {
    Answer ack;
    rank(ack.add_factionaranklist(), "Reed Cutters", 640);
    rank(ack.add_factionaranklist(), "Night Herons", 410);
    rank(ack.add_factionbranklist(), "Iron Oaks", 720);
    // Derived from the fights won: after two of them the score is 120. The rank is 0 before the
    // first fight and 2 after it.
    ack.set_selfscore(_fights * 60);
    ack.set_selfrank(_fights > 0 ? 2 : 0);
    return ack;
  }

  // Has no flag of its own: the auction is on as long as a lot is left, and the sale of the last
  // one makes it idle.
  int auctionState() const {
    return _lots.empty() ? KBossAuctionState::kBossAuctionState_Idle
                         : KBossAuctionState::kBossAuctionState_Selling;
  }

  void serveWhite() {
    on([this](const WhiteBossInfoReqC2M&) {
      auto ack = withRanks<WhiteBossInfoAckG2C>();
      ack.set_factiona(1050);
      ack.set_factionb(720);
      ack.set_dailychallengecount(_fights);
      ack.set_auctionstate(auctionState());
      send(ack);
    });
    on([this](const WhiteBossRankListReqC2M&) { send(withRanks<WhiteBossRankListAckM2C>()); });
    on([this](const WhiteBossPersonalRankListReqC2M&) {
      WhiteBossPersonalRankListAckM2C ack;
      rank(ack.add_selfranklist(), "Linnet", 300);
      if (_fights > 0) rank(ack.add_selfranklist(), role().name, _fights * 60);
      send(ack);
    });
    on([this](const WhiteBossStateReqC2M&) {
      WhiteBossStateAckM2C ack;
      ack.set_state(auctionState());
      send(ack);
    });
    // Joining comes in as a script of an activity, so the handler is put into the table of scripts
    // instead of being registered with on().
    SampleActivities::Instance().scripts[kJoinScript] = [this] {
      _matching = true;
      send(WhiteBossEnterAckG2C());
      // A cancellation clears _matching within these three seconds, and the map then stays as it
      // is.
      HeadlessHost::Instance().later(3, [this] {
        if (_matching) SampleWorld::Instance().changeMap(kGlade);
      });
    };
    on([this](const WhiteBossCancelReqC2M&) {
      _matching = false;
      send(WhiteBossCancelNtfM2C());
    });
  }

  void fight(bool begins) {
    WhiteBossStartNtfG2C start;
    WhiteBossOpponentData rook = start.add_opponents();
    rook.set_name("Rook");
    rook.set_level(12);
    rook.set_prof(EProfessionIdx::EProfessionIdx_Performer);
    // A fight that is resumed gets its scores again but no second start message.
    if (begins) send(start);
    // Each total is the sum of its two parts: at second 5 the first side has 50 + 10 = 60 and the
    // second 30 + 5 = 35.
    for (const int second : {1, 5}) {
      WhiteBossStatisticsNtfG2C scores;
      scores.set_score1(12 * second);
      scores.set_score2(7 * second);
      scores.set_killmonsterscore1(10 * second);
      scores.set_killmonsterscore2(6 * second);
      scores.set_killplayerscore1(2 * second);
      scores.set_killplayerscore2(second);
      send(scores, second);
    }
    // Later than the last score at second 5. Kept in a Timer member so that onEnterMap() can stop
    // it.
    _fightTimer.once(8, [this] { endFight(); });
  }

  void endFight() {
    // Who is away fights on when he is back.
    if (!HeadlessServer::Instance().isConnected()) return;
    // Cleared only past the check above. While it is still set, onEnterMap() takes the fight up
    // again and gives it a fresh eight seconds.
    _fighting = false;
    WhiteBossBattleBalanceNtfG2C end;
    end.set_iswin(1);
    // The same 60 as the last score in fight() and as the points withRanks() counts for a fight.
    // They have to be changed together.
    end.set_factionscore(60);
    end.set_leaguescore(30);
    send(end);
    ++_fights;
    SampleActivities::Instance().complete(ZQActivityID::WhiteBoss);
  }

  // Opening the auction again replaces the lots that are left, while the records of sales and the
  // bonus stay.
  void openAuction() {
    const double end = SampleServer::Instance().now() + 900;
    _lots = {{1, 2002, 200, 900, 200, 0, end, 0},
             {2, 301, 20, 80, 20, 0, end, 0},
             {3, 2103, 500, 2000, 500, 0, end, 0}};
    SystemMsgNtfM2C ntf;
    ntf.set_text("The hunt for the White Stag is over.");
    ntf.set_activeid(ZQActivityID::WhiteBoss);
    ntf.set_activestate(EActiveStatus::eActiveStatus_Over);
    send(ntf);
  }

  // Only the league's pool of the white boss ever sells anything.
  template <class Answer, class Request>
  static std::pair<Answer, bool> answerTo(const Request& req) {
    // Both types are echoed whatever was asked for. The second half of the pair tells the caller
    // whether this is the pool that has something to sell.
    Answer ack;
    ack.set_pooltype(req.pooltype());
    ack.set_bossauctiontype(req.bossauctiontype());
    return {ack, req.pooltype() == BossAuction::kLeague && req.bossauctiontype() == ZQActivityID::WhiteBoss};
  }

  void serveAuction() {
    on([this](const GetAliveAuctionListReqC2M&) {
      GetAliveAuctionListAckM2C ack;
      if (!_lots.empty()) ack.add_leaguelist(ZQActivityID::WhiteBoss);
      send(ack);
    });
    on([this](const GetBossAuctionItemListReqC2M& req) {
      auto [ack, selling] = answerTo<GetBossAuctionItemListAckM2C>(req);
      ack.set_auctionstate(auctionState());
      // Other pools are answered too, with neither bonus nor lots.
      if (!selling) return send(ack);
      ack.set_bonus(_bonus);
      for (const BossAuctionItem& lot : _lots) {
        BossAuctionItemData item = ack.add_auctiondata();
        item.set_id(lot.id);
        item.set_itemid(lot.itemid);
        item.set_price(lot.price);
        item.set_maxprice(lot.maxprice);
        item.set_initprice(lot.initprice);
        item.set_looptimes(lot.looptimes);
        // The time is kept as a double and goes out in whole seconds, cut off.
        item.set_locktime(Int64(static_cast<std::int64_t>(lot.locktime)));
        item.set_ownerid(Int64(lot.ownerid));
      }
      send(ack);
    });
    on([this](const BidBossAuctionItemReqC2G& req) {
      auto ack = answerTo<BidBossAuctionItemAckG2C>(req).first;
      ack.set_id(req.id());
      ack.set_result(bid(req, ack));
      // Read after bid(), which may just have raised it.
      ack.set_bonus(_bonus);
      send(ack);
    });
    on([this](const ActivityAuctionRecordReqC2M& req) {
      auto [ack, selling] = answerTo<ActivityAuctionRecordAckM2C>(req);
      const int count = selling ? static_cast<int>(_sold.size()) : 0;
      ack.set_startindex(req.startindex());
      // The number of all records, not of those on this page, so that the client can tell how far
      // it may ask.
      ack.set_maxrecordnum(count);
      // The end index is included, and count bounds it: with three sales, a request for 0 to 9
      // gets records 0, 1 and 2.
      for (int i = req.startindex(); i <= req.endindex() && i < count; ++i) {
        BossAuctionRecordData record = ack.add_recordinfo();
        record.set_timestamp(Int64(static_cast<std::int64_t>(_sold[i].timestamp)));
        record.set_itemid(_sold[i].itemid);
        record.set_price(_sold[i].price);
      }
      send(ack);
    });
  }

  // Makes its checks first and changes the lot only once the price is paid. The result is
  // returned, while the new state of the lot is written into ack, which is again a handle to the
  // caller's message. A refused bid leaves those fields unset.
  int bid(const BidBossAuctionItemReqC2G& req, BidBossAuctionItemAckG2C ack) {
    const auto lot = std::ranges::find(_lots, req.id(), &BossAuctionItem::id);
    if (lot == _lots.end()) return EWhiteBossState::eWhiteBossState_BidItemGone;
    // An earlier bid of the role's own has been paid already.
    const int more = req.price() - (lot->ownerid == role().id ? lot->price : 0);
    // Raising an own bid from 250 to 300 costs 50. Repeating the 250 leaves 0 to pay and is turned
    // down.
    if (more <= 0) return EWhiteBossState::eWhiteBossState_BidOvertaken;
    // Each item on sale needs a row in the price table, which also tells the currency it is sold
    // for.
    const bool money =
        ZQCsvWhiteBossRewardAuctionPriceManager::Instance().getDataByItemID(lot->itemid)->iMoneyType ==
        BossAuctionItem::kMoney;
    // The last check, because it also takes the payment: no refusal may follow it.
    if (!role().pay({{money ? kMoney : kLockGold, more}}))
      return EWhiteBossState::eWhiteBossState_BidMoneyNotEnough;
    // A tenth of what was paid just now, rounded down, so 55 adds 5. Lots sold for bound gold add
    // nothing.
    if (money) _bonus += more / 10;
    lot->ownerid = role().id;
    ack.set_price(lot->price = req.price());
    ack.set_looptimes(++lot->looptimes);
    ack.set_locktime(Int64(static_cast<std::int64_t>(lot->locktime)));
    ack.set_ismaxprice(req.ismaxprice());
    // A bid at the highest price ends the sale at once. The lot is erased last because the gift
    // and the record still read it through the iterator.
    if (req.ismaxprice() > 0) {
      role().give(lot->itemid, 1);
      _sold.push_back({SampleServer::Instance().now(), lot->itemid, lot->price});
      _lots.erase(lot);
    }
    return EWhiteBossState::eWhiteBossState_BidSuccess;
  }

  void tellGreen() const {
    GreenBossInfoAckG2C ack;
    ack.set_bossid(_greenUp ? kOldMire : 0);
    ack.set_todaytotalcount(_greenUp ? 1 : 0);
    for (int line = 0; _greenUp && line < 3; ++line) {
      GreenBossLineData data = ack.add_linebosshp();
      data.set_lineid(line);
      data.set_hp(Int64(68800 - 20000 * line));
      data.set_mapid(kMarsh);
      data.set_serverid(kFirstServer + line);
    }
    send(ack);
  }

  bool _matching = false, _fighting = false, _greenUp = false;
  Timer _fightTimer;
  // Rises only in endFight(). Scores, ranks and the daily count are worked out from it.
  int _fights = 0, _bonus = 0;
  std::vector<BossAuctionItem> _lots;
  std::vector<BossAuctionRecord> _sold;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleBosses>("boss");

}  // namespace
}  // namespace zq
