/*
 * Checks the awards tied to charges: cards, growth funds, daily packs, the day's sum and the
 * period's sum, and the time windows in which some of them are open. Answers and purchases change
 * the state in ZQAwardRecharge, from which both the hub's pages and the compilation dialog draw.
 * Several tests therefore keep the two open together and check that a purchase or claim in one
 * shows in the other. WindowTest replaces the table of windows, while PaidAwardsTest uses the
 * usual login.
 */
#include "AwardTest.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvAwardtimecontrol.h"

namespace zq {
namespace {

ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }
const std::string kCompilation = "uiawardcompilation";

using PaidAwardsTest = AwardTest;

class WindowTest : public AwardTest {
 protected:
  void SetUp() override {
    // An id may have several rows, and one that fits is enough. The server is at level 40 on day
    // 3, so the first row for 4 fits exactly. The three rows for 5 fail one by one: level 41 is
    // asked for, day 4 is asked for, and the start is empty. The first row for 1 covers the
    // present date but asks for level 50.
    logInWith("windows",
              {{"award/awardtimecontrol",
                "iID,strStartTime,strEndTime,iServerLevelMin,iServerLevelMax,iStartTimetoServer,"
                "iEndTimetoServer\n"
                "4,2026-3-11-10-1,2026-3-11-10-2,40,40,3,3\n4,2026-3-11-10-3,2026-3-11-10-4,1,99,1,99\n"
                "3,2026-3-12-0-0,2026-3-18-23-59,1,99,1,99\n"
                "5,2026-3-1-0-0,2026-4-1-0-0,41,99,1,99\n5,2026-3-1-0-0,2026-4-1-0-0,1,99,4,99\n"
                "5,,2026-4-1-0-0,1,99,1,99\n"
                "1,2026-3-1-5-0,2026-3-12-0-0,50,99,1,99\n1,2026-5-1-0-0,2026-5-2-0-0,1,99,1,99\n"
                "2,2026-5-1-0-0,2026-5-2-0-0,1,99,1,99\n"}});
  }
};

TEST_F(WindowTest, BothEndsBelongToAWindowThatIsForThisServer) {
  EXPECT_FALSE(recharge().getWorkTimeControl(EAwardWork::ChargeStar));
  // The end of 23:59 means the start of that minute: one second before it the window is open, one
  // second after it is closed. The start at midnight counts from its first moment.
  for (const auto& [time, open] : {std::pair{"03-11 23:59:58", false},
                                   {"03-12 00:00:00", true},
                                   {"03-18 23:58:59", true},
                                   {"03-18 23:59:01", false}}) {
    play(std::string("clock 2026-") + time + "\nwait 0.1");
    EXPECT_EQ(recharge().getWorkTimeControl(EAwardWork::AwardRecharge) != nullptr, open) << time;
  }
}

TEST_F(WindowTest, TheButtonFollowsEveryEdgeAfterOneNoticeOfTheClock) {
  play("toggle uimainsystembutton toggle_control off\nclock 2026-03-11 10:00:05\nwait 0.1");
  recharge().reset();  // for another role
  std::vector<bool> shown;
  // The samples fall about five seconds after 10:01, 10:02, 10:03 and 10:04. The windows run from
  // 10:01 to 10:02 and from 10:03 to 10:04, so the button must come and go twice, with the clock
  // set just once at the beginning.
  for (int minute = 0; minute < 4; ++minute) {
    client->wait(60);
    shown.push_back(hasButton("main_luckdraw"));
  }
  EXPECT_THAT(shown, ElementsAre(true, false, true, false));
}

TEST_F(WindowTest, TheCompilationGoesByTheClockAlone) {
  // Daily packs are listed although their row asks for server level 50 and the server is at 40,
  // because this dialog looks at the dates alone.
  open(kCompilation);
  EXPECT_THAT(column(kCompilation, "uilist_award", "text_awardtype"),
              ElementsAre("Week card", "Growth fund", "Daily packs"));
  tap(kCompilation, "uilist_award/2/button_awardtype");
  EXPECT_EQ(text(kCompilation, "text_type3starttime"), "2026-3-1 5:0");
  // The arrow reaches a page that the list leaves out, whose window opens in May. It is the last
  // page, so the arrow disappears.
  tap(kCompilation, "button_rightlip");
  EXPECT_EQ(text(kCompilation, "text_type4endtime"), "2026-5-2 0:0");
  EXPECT_FALSE(sees(kCompilation, "button_rightlip"));
  // The hub applies the level limit too, so neither of the daily awards has a row there.
  openPage(Cards);
  EXPECT_THAT(column(kHub, "uilist_award", "text"), Not(testing::Contains(testing::StartsWith("Daily"))));
}

TEST_F(PaidAwardsTest, PeriodAwardsAreBitsOfThirtyTwo) {
  const std::string dialog = "uiawardrecharge";
  const auto tellSum = [this](int sum, std::uint32_t fetched) {
    tell<PeriodChargeAwardListAckG2C>(
        [&](auto& ack) { ack.set_chargenum(sum), ack.set_fetchedlist(fetched); });
  };
  EXPECT_TRUE(recharge().getAwardrechargeRedpoint());
  open(dialog);
  // The dot shown before the first visit goes away once the dialog has been opened.
  EXPECT_FALSE(recharge().getAwardrechargeRedpoint());
  EXPECT_EQ(text(dialog, "text_endtime"), "2037-10-31 23:59");
  EXPECT_EQ(control(dialog, "uiactor_pet").model.file, "fox");
  // Bit 0 marks the first step as taken. A sum of 300 reaches the second, and the third, at 1000,
  // lacks 700.
  tellSum(300, 0b1);
  EXPECT_TRUE(recharge().getAwardrechargeRedpoint());
  ZQGameClient::Instance().setPaidHidden(true);
  EXPECT_FALSE(recharge().getAwardrechargeRedpoint());
  ZQGameClient::Instance().setPaidHidden(false);
  EXPECT_THAT(rowsToTap(dialog, "uilist_levelupaward", "button_received"), ElementsAre(1));
  EXPECT_THAT(column(dialog, "uilist_levelupaward", "text_needmoneyb"), ElementsAre("0", "700"));
  EXPECT_EQ(cell(dialog, "uilist_levelupaward/0/group_item2"), "Money 5000");
  EXPECT_FALSE(sees(dialog, "uilist_levelupaward/0/group_item3"));
  // Bit 31 belongs to the third step, so the mask has to be handled as unsigned 32 bits. Bits 0
  // and 31 mark rows 0 and 2, leaving row 1 to the answer below.
  tellSum(1000, 0x80000001);
  EXPECT_THAT(rowsWith(dialog, "uilist_levelupaward", "image_levelupawardrecieved"), ElementsAre(0, 2));
  tell<FetchPeriodChargeAwardAckG2C>([](auto& ack) { ack.set_rechargeid(102); });
  EXPECT_THAT(rowsToTap(dialog, "uilist_levelupaward", "button_received"), IsEmpty());
  // With each step taken, the award is finished, and that outweighs the flag for something new.
  recharge().bRechargeNew = true;
  EXPECT_TRUE(recharge().getFinishedAwardrecharge());
  EXPECT_FALSE(recharge().getAwardrechargeRedpoint());
}

TEST_F(PaidAwardsTest, TheFullInfoIsReadByTheMasksOfTheTables) {
  // Bit positions come from the tables and are not ids or levels: bit 5 reads as day award 2, and
  // bits 1 and 3 read as fund levels 30 and 50.
  tell<AllChargeInfoNtfG2C>([](auto& info) {
    info.set_fetchedlist_dayaward(1 << 5);
    info.set_fetchedlist_fund(0b1010);
    info.set_fetchedlist_monthcard(0b100);
    info.add_daylimitbought(11);
    info.add_fundbought(18);
    info.set_weekcarddays(3);
    info.set_monthcarddays(17);
  });
  EXPECT_THAT(recharge().dicDayChargeAward, ElementsAre(2));
  EXPECT_THAT(recharge().dicGrowthFundAward, testing::UnorderedElementsAre(30, 50));
  EXPECT_THAT(recharge().dicDayLimit, ElementsAre(11));
  EXPECT_FALSE(recharge().getFundRedpoint());
  const std::string page = "uineweventchargecard";
  openPage(Cards);
  EXPECT_EQ(text(page, "text_weektime") + " " + text(page, "text_monthtime"), "3 17");
  // The month card's bit is set, so today's gold has been taken although 17 days remain; the week
  // card can still be claimed.
  EXPECT_TRUE(control(page, "button_weekget").isEnabled() && sees(page, "image_redpoint_week"));
  EXPECT_FALSE(control(page, "button_monthget").isEnabled() || sees(page, "image_redpoint_month"));
}

TEST_F(PaidAwardsTest, ACardIsSoldOnlyToWhoHasNone) {
  const std::string page = "uineweventchargecard";
  openPage(Cards);
  // The figures agree with one another: the week card's 350 over 7 days is 50 a day, and with the
  // month card's 80 that makes 130.
  EXPECT_EQ(text(page, "text_monthgold"), "600 gold at once, then 80 a day");
  EXPECT_EQ(text(page, "text_weekgoldtotalmoney"), "350");
  EXPECT_EQ(text(page, "text_info"), "Both cards together pay 130 gold a day.");
  tap(page, "button_buyrechargemonth");
  client->wait(4);
  open(kCompilation);
  tap(kCompilation, "button_buyrechargeid9");
  client->wait(2);
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 13", "index: 9"));
  ASSERT_TRUE(recharge().bCanFetchWeekCard);
  // One purchase has to remove the buy button in both dialogs, as the card is now held.
  EXPECT_FALSE(sees(kCompilation, "button_buyrechargeid9") || sees(page, "button_buyrechargeweek"));
  EXPECT_TRUE(sees(kHub, "uilist_award/[Cards]/image_redpoint"));
  tap(page, "button_weekget");
  tap(page, "button_monthget");
  EXPECT_THAT(requests<FetchMonthCardAwdReqC2G>(), ElementsAre("rechargeid: 9", "rechargeid: 13"));
  // The dot belongs to both cards, so it goes only after the second claim.
  EXPECT_FALSE(sees(kHub, "uilist_award/[Cards]/image_redpoint"));
  EXPECT_EQ(text(page, "text_weektime") + " " + text(page, "text_monthtime"), "7 30");
}

TEST_F(PaidAwardsTest, TheFirstFundStaysUntilItIsPaidOut) {
  const std::string page = "uineweventchargelevel", list = "uilist_levelupaward";
  openPage(Fund);
  EXPECT_EQ(text(page, "text_money"), "$14.99");
  EXPECT_EQ(cell(page, "group_buy"), "Gold 980");
  EXPECT_THAT(rowsToTap(page, list, "button_received"), IsEmpty());
  tap(page, "button_buyrecharge");
  client->wait(2);
  EXPECT_FALSE(sees(page, "button_buyrecharge"));
  EXPECT_THAT(rowsToTap(page, list, "button_received"), ElementsAre(0, 1));
  tap(page, list + "/1/button_received");
  EXPECT_THAT(requests<FetchFundAwardReqC2G>(), ElementsAre("level: 30 rechargeid: 8"));
  // The steps pay 400, 700 and 1100, together 2200. The second was taken first, hence 700 of 2200.
  EXPECT_EQ(text(page, "text_getmoney"), "700/2200");

  open(kCompilation);
  tap(kCompilation, "button_rightlip");
  EXPECT_THAT(column(kCompilation, list, "text_num"), ElementsAre("400", "700", "1100"));
  tap(kCompilation, list + "/0/button_received");
  settle();
  EXPECT_THAT(rowsWith(kCompilation, list, "image_levelupawardrecieved"), ElementsAre(0, 1));

  // Level 71 makes the third step claimable. Taking it pays out the first fund, and the page then
  // turns to the steps of the next one.
  play("level 71\nwait 0.2");
  tap(page, list + "/2/button_received");
  settle();
  EXPECT_THAT(column(page, list, "text_needlevel"), ElementsAre("50", "70"));
  client->wait(3);
  leaveUnanswered<ChargeReqC2G>();
  tap(page, "button_buyrecharge");
  // The second purchase goes out with index 18, which shows that the page now sells the other
  // fund.
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 8", "index: 18"));
  openPage(Fund);
  EXPECT_FALSE(isShown(page));
}

TEST_F(PaidAwardsTest, DailyPacksFillTheirSlotsAndABoughtOneIsNoLongerSold) {
  const std::string page = "uineweventpurchaseeveryday";
  openPage(DailyPacks);
  EXPECT_EQ(text(page, "group_rechargeid2/text_infomoney"), "30");
  // Items keep their own slots, so an unused slot 3 stays empty and the item in slot 5 doesn't
  // move up.
  EXPECT_EQ(cell(page, "group_rechargeid2/group_item2"), "Whetstone 6");
  EXPECT_EQ(cell(page, "group_rechargeid2/group_item3"), "");
  EXPECT_EQ(cell(page, "group_rechargeid2/group_item5"), "Iron Ore 4");
  open(kCompilation);
  tap(kCompilation, "uilist_award/2/button_awardtype");
  // The page numbers its packs by place and the compilation by charge id: place 2 here is charge
  // 11 there, so one purchase marks both.
  tap(page, "button_rechargeid2");
  client->wait(3.1);
  EXPECT_TRUE(sees(page, "group_rechargeid2/text_hasbought") &&
              sees(kCompilation, "group_rechargeid11/image_hasbought"));
  EXPECT_FALSE(sees(page, "button_rechargeid2") || sees(kCompilation, "button_rechargeid11"));
  tap(kCompilation, "button_rechargeid10");
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 11", "index: 10"));

  ASSERT_TRUE(sees(page, "button_rechargeid3"));
  // Which packs are sold depends on the server's level. The page is opened again so that it is
  // built with the new one.
  ZQGameClient::Instance().setServerLevel(60);
  openPage(DailyPacks);
  EXPECT_FALSE(sees(page, "button_rechargeid3"));
}

TEST_F(PaidAwardsTest, TodaysSumOpensTheStepsOfThisServerLevel) {
  const std::string page = "uinewevenchargeeveryday", list = "uilist_chargetotaleveryday";
  openPage(DailySum);
  EXPECT_EQ(text(page, "text_type4starttime"), "2020-2-1 5:00");
  EXPECT_THAT(column(page, list, "text_money"), ElementsAre("60 gold", "500 gold"));
  open(kCompilation);
  tap(kCompilation, "uilist_award/3/button_awardtype");
  // This charge adds 60 to today's sum. The step of 60 is reached, and the step of 500 lacks 440.
  recharge().reqCharge(1);
  client->wait(2);
  EXPECT_THAT(column(page, list, "text_chargenum"), ElementsAre("440 gold"));
  EXPECT_THAT(column(page, list, "text_progress"), ElementsAre("60/500"));
  EXPECT_THAT(rowsToTap(kCompilation, list, "button_recieved"), ElementsAre(0, 1));
  // Row 0 is not the same step in both dialogs: the page starts at id 2, the first for this server
  // level, while the compilation also lists id 1. Both claims must therefore send the id of their
  // own row.
  tap(page, list + "/0/button_recieved");
  tap(kCompilation, list + "/0/button_recieved");
  EXPECT_THAT(requests<FetchDayChargeAwardReqC2G>(), ElementsAre("id: 2", "id: 1"));
  EXPECT_THAT(rowsWith(page, list, "text_hasbought"), ElementsAre(0));
  EXPECT_THAT(rowsWith(page, list, "button_recieved"), IsEmpty());
  EXPECT_THAT(rowsWith(kCompilation, list, "image_hasbought"), ElementsAre(0, 1));
  tap(page, "button_charge");
  EXPECT_TRUE(isShown("uimallrecharge"));
}

}  // namespace
}  // namespace zq
