/*
 * Drives the auction dialog with scripted taps and hand-made answers, then checks the rows shown
 * and the requests sent. SetUp leaves three kinds of request unanswered, so lots, bid results and
 * records come only from offer, answerBid and records. Lock times are absolute, so offer sets the
 * server clock before it computes them. Tests that send several answers build on the state the
 * earlier ones left.
 */
#include "ActivityTest.h"
#include "activity/ZQActivityBoss.h"
#include "activity/uiauction.h"
#include "protocol/boss_protocol.h"

namespace zq {
namespace {

const std::string kAuction = "uiauction", kRecords = "uiauctionrecord";
constexpr int kStag = 102, kWarden = 103;
constexpr int kWhetstone = 2002, kChest = 301;  // for money, for bound gold

class Auction : public ActivityTest {
 protected:
  // An aggregate, so {7, kWhetstone, 13} sets the id, the item and the raises and keeps 600
  // seconds.
  struct Lot {
    int id, item = kWhetstone, raises = 0, secondsLeft = 600;
  };

  void SetUp() override {
    ActivityTest::SetUp();
    // These come before SetShow because opening the dialog already sends requests, and an
    // automatic answer would mix with the lots of a test.
    leaveUnanswered<GetBossAuctionItemListReqC2M>();
    leaveUnanswered<BidBossAuctionItemReqC2G>();
    leaveUnanswered<ActivityAuctionRecordReqC2M>();
    GetAliveAuctionListAckM2C alive;
    // The stag is open for the league and the warden for the faction, so the warden's entry
    // belongs under the faction tab alone.
    alive.add_leaguelist(kStag);
    alive.add_camplist(kWarden);
    receive(alive);
    uiauction::Instance().SetShow(true);
    settle();
  }

  static ZQActivityBoss& boss() { return ZQActivityBoss::Instance(); }
  // Fills the fields that the list, bid and record answers share. The type is kStag whichever pool
  // is passed.
  template <class Answer>
  static Answer answer(int pool = BossAuction::kLeague) {
    Answer ack;
    ack.set_pooltype(pool);
    ack.set_bossauctiontype(kStag);
    return ack;
  }
  void offer(const std::vector<Lot>& lots, int pool = BossAuction::kLeague) {
    setClock(10, 0);
    auto ack = answer<GetBossAuctionItemListAckM2C>(pool);
    ack.set_bonus(70), ack.set_lockgold_bonus(9);
    for (const Lot& lot : lots) {
      BossAuctionItemData item = ack.add_auctiondata();
      item.set_id(lot.id), item.set_itemid(lot.item), item.set_looptimes(lot.raises);
      // The current price carries the id, so a row can be recognised by it: lot 9 shows 209. The
      // starting price of 200 and the fixed price of 900 are the same for all lots.
      item.set_initprice(200), item.set_price(200 + lot.id), item.set_maxprice(900);
      item.set_locktime(
          Int64(static_cast<std::int64_t>(ZQGameClient::Instance().getServerTime()) + lot.secondsLeft));
    }
    receive(ack);
  }
  void answerBid(int result, int id, bool fixed = false) {
    auto ack = answer<BidBossAuctionItemAckG2C>();
    ack.set_result(result), ack.set_id(id), ack.set_ismaxprice(fixed);
    // These values differ from what offer sends, so a test can tell whether an answer reached the
    // dialog.
    ack.set_price(260), ack.set_looptimes(4), ack.set_bonus(96);
    ack.set_locktime(Int64(static_cast<std::int64_t>(ZQGameClient::Instance().getServerTime()) + 100));
    receive(ack);
  }
  // Each record's price is its position, but the second found no buyer.
  void records(int start, int count, int total) {
    auto ack = answer<ActivityAuctionRecordAckM2C>();
    // The total is independent of count, so one page can announce records that haven't been sent
    // yet.
    ack.set_startindex(start), ack.set_maxrecordnum(total);
    for (int i = 1; i <= count; ++i) {
      BossAuctionRecordData record = ack.add_recordinfo();
      record.set_itemid(kChest), record.set_price(start + i == 2 ? 0 : start + i);
      record.set_timestamp(Int64(static_cast<std::int64_t>(*clock) + 62));
    }
    receive(ack);
  }
  void tapRow(int row, const std::string& button) {
    act("tap uiauction uilist_itemlist/" + std::to_string(row) + "/" + button);
  }
  // The order is pool, auction, lot, price and fixed price; the last is a bool that becomes 0 or
  // 1.
  static std::vector<int> lastBid() {
    const auto req = last<BidBossAuctionItemReqC2G>();
    return {req.pooltype(), req.bossauctiontype(), req.id(), req.price(), req.ismaxprice()};
  }
  static Texts prices() { return column(kAuction, "uilist_itemlist", "text_currentprice"); }
};

TEST_F(Auction, ItemsComeInPagesAndEachListIsAskedForSparingly) {
  offer({{1}, {2}, {3}, {4}, {5}, {6}, {7}, {8}, {9}});
  EXPECT_EQ(text(kAuction, "text_dividendvalue") + " " + text(kAuction, "text_dividendvalue_lockgold"),
            "70 9");
  // Nine lots at four to a page make three pages. Two taps reach the last and the third changes
  // nothing.
  for (int i = 0; i < 3; ++i) act("tap uiauction button_pagedown");
  EXPECT_EQ(text(kAuction, "text_page"), "3/3");
  EXPECT_EQ(prices(), Texts{"209"});
  // Turning pages works on the list already received; only the refresh after five seconds asks
  // again.
  EXPECT_EQ(sent<GetBossAuctionItemListReqC2M>().size(), 1u);
  act("wait 5\ntap uiauction button_refresh");
  EXPECT_EQ(sent<GetBossAuctionItemListReqC2M>().size(), 2u);

  EXPECT_FALSE(sees(kAuction, "uilist_tradetype/[Green Warden]"));
  act("tap uiauction uilist_tradetype/[Faction auction]/button_type1name");
  offer({{11}}, BossAuction::kFaction);
  EXPECT_EQ(prices(), Texts{"211"});
  // The faction's list arrives with a bonus of 70 too, but its tab shows 0.
  EXPECT_EQ(text(kAuction, "text_dividendvalue"), "0");
  act("tap uiauction uilist_tradetype/[Green Warden]/button_type2name");
  const auto req = last<GetBossAuctionItemListReqC2M>();
  EXPECT_EQ(std::pair(req.pooltype(), req.bossauctiontype()), std::pair(2, kWarden));
}

TEST_F(Auction, BidsAreTakenOnlyInTheLastPartOfAnItemsTime) {
  // The league bids in the last 1200 seconds. The first lot has 5200 left, so bidding opens in
  // 4000, shown as 66:39 once the first second has begun; the second lot is already open and
  // counts down from 300.
  offer({{1, kWhetstone, 0, 1200 + 4000}, {2, kWhetstone, 0, 300}});
  EXPECT_EQ(column(kAuction, "uilist_itemlist", "text_remaintime"),
            (Texts{"66:39 until bids open", "04:59"}));
  client->wait(2);
  // Two seconds on, the exact value may vary, so the test asks only that it has left 04:59 and
  // stays in the fifties.
  EXPECT_EQ(text(kAuction, "uilist_itemlist/1/text_remaintime").substr(0, 4), "04:5");
  EXPECT_NE(text(kAuction, "uilist_itemlist/1/text_remaintime"), "04:59");
  tapRow(0, "button_bid");
  EXPECT_TRUE(told("WhiteBossBidClosed"));
  EXPECT_FALSE(isShown("uimessagebox"));
}

TEST_F(Auction, TheFactionsBidForAShorterTime) {
  act("tap uiauction uilist_tradetype/[Faction auction]/button_type1name");
  // The faction bids in the last 600 seconds, so a lot with 900 left opens in 300.
  offer({{1, kWhetstone, 0, 900}}, BossAuction::kFaction);
  EXPECT_EQ(text(kAuction, "uilist_itemlist/0/text_remaintime"), "04:59 until bids open");
}

TEST_F(Auction, OKSendsWhatWasConfirmed) {
  // A raise is worth 20 here, so 13 raises on 200 make the 460 in the question.
  offer({{7, kWhetstone, 13}});
  tapRow(0, "button_bid");
  EXPECT_TRUE(says("uimessagebox", "Bid 460 money for Fine Whetstone?"));
  // The new list would make the price 600 and the tap changes the tab, yet OK must send the 460
  // and the league pool that the player saw.
  offer({{7, kWhetstone, 20}});
  act("tap uiauction uilist_tradetype/[Faction auction]/button_type1name\ntap uimessagebox button_ok");
  EXPECT_EQ(lastBid(), (std::vector{1, kStag, 7, 460, 0}));

  act("tap uiauction uilist_tradetype/[League auction]/button_type1name");
  tapRow(0, "button_fixedbid");
  // The lot is gone when OK is tapped, so the count stays at the one earlier bid.
  offer({});
  act("tap uimessagebox button_ok");
  EXPECT_EQ(sent<BidBossAuctionItemReqC2G>().size(), 1u);
}

TEST_F(Auction, ABidMarksItsItemAndAPurchaseRemovesIt) {
  offer({{1}, {2, kChest}});
  // The chest costs bound gold and the role has none yet, so the refusal comes before any request.
  tapRow(1, "button_fixedbid");
  EXPECT_TRUE(told("uiauction_lacklockgoldfixed"));
  answerBid(EWhiteBossState::eWhiteBossState_BidMoneyNotEnough, 2);
  EXPECT_TRUE(told("uiauction_lacklockgold"));
  // A failed bid leaves the rows alone, although its answer carries a price of 260.
  answerBid(EWhiteBossState::eWhiteBossState_BidOvertaken, 1);
  EXPECT_TRUE(told("EWhiteBossState4"));
  EXPECT_EQ(prices(), (Texts{"201", "202"}));

  answerBid(EWhiteBossState::eWhiteBossState_BidSuccess, 1);
  EXPECT_EQ(prices(), (Texts{"260", "202"}));
  EXPECT_TRUE(sees(kAuction, "uilist_itemlist/0/text_highest") &&
              !sees(kAuction, "uilist_itemlist/1/text_highest"));
  EXPECT_EQ(text(kAuction, "text_dividendvalue"), "96");
  // The answer set four raises, so the next bid is 200 + 4 * 20 = 280.
  tapRow(0, "button_bid");
  EXPECT_TRUE(says("uimessagebox", "Raise it to 280 money"));
  act("tap uimessagebox button_cancel\ngive 3 900");
  EXPECT_EQ(text(kAuction, "text_bondgold"), "900");
  tapRow(1, "button_fixedbid");
  act("tap uimessagebox button_ok");
  EXPECT_EQ(lastBid(), (std::vector{1, kStag, 2, 900, 1}));
  // A success at the fixed price ends the sale, so the lot leaves the list instead of being
  // marked.
  answerBid(EWhiteBossState::eWhiteBossState_BidSuccess, 2, true);
  EXPECT_EQ(prices(), Texts{"260"});
}

TEST_F(Auction, AnEmptyPoolSaysWhy) {
  EXPECT_EQ(last<ActivityAuctionRecordReqC2M>().endindex(), 5);
  // An empty answer for a tab that isn't open must not bring up the record dialog.
  records(0, 0, 0);
  EXPECT_EQ(text(kAuction, "text_noitem"), gameText("uiauction_leagueauctiontip"));
  EXPECT_FALSE(isShown(kRecords));
  // The league's auction runs from 20:30 until just before 21:00. The end is given in minutes
  // after midnight, 21 * 60 = 1260, and 0 means that none is running. Minute 60 stands for 21:00.
  for (const auto& [minute, end] : {std::pair{29, 0}, {30, 21 * 60}, {59, 21 * 60}, {60, 0}}) {
    setClock(20, minute);
    EXPECT_EQ(boss().getLeagueAuctionEndTime(), end) << minute;
  }
  setClock(20, 45);
  act("tap uiauction uilist_tradetype/[Faction auction]/button_type1name");
  EXPECT_EQ(text(kAuction, "text_noitem"), gameText("uiauction_factionauctiontip"));
}

TEST_F(Auction, RecordPagesAreAskedForOnce) {
  act("toggle uiauction toggle_auctionrecord on");
  // Thirteen records at six to a page make three pages, starting at 0, 6 and 12.
  records(0, 6, 13);
  EXPECT_EQ(text(kRecords, "uilist_recordlist/0/text_time"), "2026-03-11 10:01:02");
  EXPECT_EQ(text(kRecords, "uilist_recordlist/1/text_price"), "Unsold");
  EXPECT_FALSE(sees(kRecords, "button_previouspage") || sees(kAuction, "button_refresh"));
  act("tap uiauctionrecord button_nextpage");
  records(6, 6, 13);
  act("tap uiauctionrecord button_nextpage");
  const auto req = last<ActivityAuctionRecordReqC2M>();
  // A full page would end at 17, but the request stops at the last of the 13 records.
  EXPECT_EQ(std::pair(req.startindex(), req.endindex()), std::pair(12, 12));
  records(12, 1, 13);
  EXPECT_EQ(column(kRecords, "uilist_recordlist", "text_price"), Texts{"13 bound gold"});
  EXPECT_FALSE(sees(kRecords, "button_nextpage"));
  // Forgetting the earlier requests makes the final check count only what going back sends, which
  // is nothing, since page two is kept.
  server().forget();
  act("tap uiauctionrecord button_previouspage");
  EXPECT_EQ(text(kRecords, "text_pagenum"), "2/3");
  EXPECT_TRUE(sent<ActivityAuctionRecordReqC2M>().empty());
}

TEST_F(Auction, RecordsAtWildPositionsLeaveTheFirstPageAlone) {
  act("toggle uiauction toggle_auctionrecord on");
  records(0, 1, 1);
  // One start lies far beyond the total and the other below zero; neither may add a row or
  // displace the first record.
  records(2'000'000'000, 2, 1);
  records(-9, 2, 1);
  EXPECT_EQ(column(kRecords, "uilist_recordlist", "text_price"), Texts{"1 bound gold"});
}

TEST_F(Auction, LateRecordsDoNotOpenWithoutTheirTab) {
  // The tab can be left in two ways, by choosing the other one or by closing the dialog. In both
  // cases the answer arrives afterwards.
  for (const char* away : {"toggle uiauction toggle_auction on", "tap uiauction button_close\nwait 1"}) {
    act("toggle uiauction toggle_auctionrecord on");
    act(away);
    records(0, 6, 6);
    EXPECT_FALSE(isShown(kRecords)) << away;
  }
}

TEST_F(Auction, TheOpenAuctionsAreAskedForEveryFiftySecondsAtMost) {
  // The calls fall at 0, 49 and 50.5 seconds. The second is too early for a new request and the
  // third is not, which makes two in all.
  for (const double pause : {0.0, 49.0, 1.5}) {
    client->wait(pause);
    boss().refreshAuctionRP();
  }
  settle();
  EXPECT_EQ(sent<GetAliveAuctionListReqC2M>().size(), 2u);
}

}  // namespace
}  // namespace zq
