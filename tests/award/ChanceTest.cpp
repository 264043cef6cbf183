/*
 * Tests two games of chance, a wheel of ten slots and a cat's reel, in which the animation starts
 * first, the request goes out later and the server's answer decides where it stops. The fixtures
 * leave those requests unanswered, so a test sends state, answer and refusal itself, at the moment
 * it chooses. Since requests() hands out each request only once, one that slipped out earlier
 * shows up in the next count.
 */
#include "AwardTest.h"
#include "award/ZQDayRoll.h"

namespace zq {
namespace {

class WheelTest : public AwardTest {
 protected:
  void SetUp() override {
    AwardTest::SetUp();
    leaveUnanswered<DayRollReqC2G, DayRollResetReqC2G>();
    open(wheel);
  }
  // Bit n - 1 of the mask marks slot n as won. The stars arrive in two parts, and the dialog has
  // to go by their sum.
  void tellWheel(std::uint32_t mask, int stars) {
    tell<DayRollInfoNtfG2C>(
        [&](auto& ntf) { ntf.set_mask(mask), ntf.set_starnum(stars - 3), ntf.set_chargestarnum(3); });
  }
  // The arrow turns for more than 1.2 seconds before the request goes out. Whichever of the two
  // calls catches it, the sum is 1, and a second request would make it 2.
  void spin() {
    tap(wheel, "button_draw");
    client->wait(1.2);
    ASSERT_THAT(requests<DayRollReqC2G>(), IsEmpty());
    ASSERT_EQ(requests<DayRollReqC2G>().size() + requests<DayRollReqC2G>().size(), 1);
  }
  void answer(int slot, int result = 0) {
    tell<DayRollAckG2C>([&](auto& ack) { ack.set_result(result), ack.set_rollid(slot); });
  }
  bool atRest() { return control(wheel, "button_draw").isEnabled(); }
  double angle(const std::string& part) { return control(wheel, part).rotation[2]; }
  const std::string wheel = "uiluckdraw";
};

TEST_F(WheelTest, TheArrowRestsOnTheServersSlotWhichIsUncoveredOnlyThen) {
  for (const int slot : {1, 2, 10, 7}) {
    tellWheel(0, 10);
    spin();
    answer(slot);
    tellWheel(1u << (slot - 1), 0);
    client->wait(5);
    const std::string won = "group_itemrecieved" + std::to_string(slot);
    // The server has already marked the prize as won, but the dialog must not give it away while
    // the arrow turns.
    EXPECT_FALSE(sees(wheel, won) || atRest());
    ASSERT_TRUE(client->waitUntil(3, [&] { return atRest(); }));
    EXPECT_TRUE(sees(wheel, won));
    // Slots lie 36 degrees apart with slot 2 at 0: slot 7 rests at -180, slot 10 at -288, which is
    // 72. The remainder drops whole turns.
    for (const char* part : {"group_arrow", "group_choose"})
      EXPECT_NEAR(std::remainder(angle(part) - (72 - 36 * slot), 360), 0, 1e-6) << slot;
  }
  EXPECT_TRUE(toast("You gain 3 x Fine Whetstone."));
}

TEST_F(WheelTest, ARefusalOrASlotThatIsNoneStopsIt) {
  tellWheel(0, 10);
  // A refusal of slot 3, then two accepted answers whose slots fall outside 1 to 10.
  for (const auto& [slot, result] : {std::pair{3, 5}, {11, 0}, {0, 0}}) {
    spin();
    answer(slot, result);
    EXPECT_TRUE(atRest());
    EXPECT_THAT(screen(wheel), Not(HasSubstr("group_itemrecieved")));
  }
}

TEST_F(WheelTest, TurnsAndResetsHaveTheirPrices) {
  tellWheel(0, 9);
  EXPECT_FALSE(ZQDayRoll::Instance().getRedpoint());
  tap(wheel, "button_draw");
  EXPECT_TRUE(toast("You are short of stars."));
  tap(wheel, "button_refresh");
  EXPECT_TRUE(toast("The wheel is still full."));
  // With one prize won a reset costs 5 stars: 4 bring no question, 5 bring one, and the request
  // waits for its button.
  tellWheel(0b100, 4);
  tap(wheel, "button_refresh");
  EXPECT_FALSE(isShown("uimessagebox"));
  tellWheel(0b100, 5);
  tap(wheel, "button_refresh");
  EXPECT_THAT(requests<DayRollResetReqC2G>(), IsEmpty());
  tap("uimessagebox", "button_ok");
  EXPECT_EQ(requests<DayRollResetReqC2G>().size(), 1);

  tellWheel(0x3ff, 50);
  EXPECT_TRUE(ZQDayRoll::Instance().getRedpoint() && !sees(wheel, "image_redpoint"));
  EXPECT_EQ(text(wheel, "text_number1"), "0");
  tap(wheel, "button_draw");
  EXPECT_TRUE(toast("You have won every prize."));
  // With every prize won the reset is free: 3 stars, too few before, now send it.
  tellWheel(0x3ff, 3);
  tap(wheel, "button_refresh");
  EXPECT_EQ(requests<DayRollResetReqC2G>().size(), 1);
  EXPECT_FALSE(isNotified("The wheel is full again."));
  tellWheel(0, 3);
  EXPECT_TRUE(toast("The wheel is full again."));
  EXPECT_THAT(requests<DayRollReqC2G>(), IsEmpty());
  EXPECT_EQ(text(wheel, "text_starttime") + " - " + text(wheel, "text_endtime"), "4/1 00:00 - 9/30 23:59");
}

TEST_F(WheelTest, ACreditShowsInTheSumThatEarnsStars) {
  tell<ChargeNtfG2C>([](auto& ntf) { ntf.set_index(1), ntf.set_starchargenum(240); });
  EXPECT_EQ(text(wheel, "text_starnum") + " " + text(wheel, "text_recharge"), "10 240");
}

class WheelActivitiesTest : public AwardTest {
 protected:
  // On the server's third day with a role of level 30, 202 earns no stars, 203 shows from level
  // 31, and 205 on day 10 is too far off, while 204 on day 9 is listed but can't be joined yet.
  void SetUp() override {
    logInWith(
        "wheel",
        {{"openui", "iID,strUIName\n1,uichargeback\n"},
         {"activity/dayactivity",
          "iActivityID,strActivityName,iActivityLv,iMaxActivityLv,iDynamicMaxCount,listIShowLevel,iServerDay,"
          "iRollpoint,iRollpointtimes,iUIID\n"
          "201,Fishing,1,99,5,,0,2,4,1\n202,No stars,1,99,5,,0,0,0,1\n203,Too high,1,99,5,31;99,0,1,1,1\n"
          "204,Soon,1,99,5,,9,3,1,1\n205,Later,1,99,5,,10,1,1,1\n"}});
  }
};

TEST_F(WheelActivitiesTest, ThoseThatEarnStarsAreListedAndJoined) {
  const std::string wheel = "uiluckdraw", list = "uilist_awardllist";
  open(wheel);
  EXPECT_THAT(column(wheel, list, "text_activityname"), ElementsAre("Fishing", "Soon"));
  EXPECT_THAT(column(wheel, list, "text_activitynumber"), ElementsAre("0/4", "0/1"));
  EXPECT_THAT(column(wheel, list, "text_starnumber"), ElementsAre("2", "3"));
  tap(wheel, list + "/1/button_none");
  EXPECT_TRUE(toast("That can't be joined now."));
  tap(wheel, list + "/0/button_none");
  EXPECT_TRUE(!isShown(wheel) && isShown("uichargeback"));
}

class LuckyCatTest : public AwardTest {
 protected:
  // The hub row's id 25 has to equal Page::Cat, or openPage() would show another page.
  void SetUp() override {
    logInWith(
        "cat",
        {{"award/luckycat",
          "iID,iCostGold,listIGetGold\n1,100,110;120;135;150;180;200;250;300\n2,400,420;460;500;560;640;800\n"
          "3,0,7;8\n"},
         {"newevent/neweventuimain", "iID,strTitle,strUIGroup,iType\n25,Lucky cat,uineweventluckycat,1\n"}});
    leaveUnanswered<LuckCatRollReqC2G>();
    openPage(Cat);
  }
  void setRoll(int id) {
    tell<LuckCatIDAckG2C>([&](auto& ack) { ack.set_id(id), ack.set_lefttime(5000); });
  }
  void roll() {
    tap(cat, "button_yellow");
    client->wait(1.6);
    ASSERT_EQ(requests<LuckCatRollReqC2G>().size(), 1);
  }
  void answer(int money, int result = 0) {
    tell<LuckCatRollAckG2C>([&](auto& ack) { ack.set_result(result), ack.set_money(money); });
  }
  bool runs() { return sees(cat, "fx_ui_waiquanshandong_1"); }
  // What the fourth item from the top shows once the reel stands.
  std::string outcome() {
    EXPECT_TRUE(client->waitUntil(5, [this] { return !runs(); }));
    // A reel that stopped off its grid has no item within 0.001 of -227, and the words returned
    // then match no amount.
    for (const auto& item : control(cat, "uilist_roll").items())
      if (std::abs(item->GetPosY() + 2 * 113.5) < 1e-3) return item->child("text_num")->GetText();
    return "between two";
  }
  const std::string cat = "uineweventluckycat";
};

TEST_F(LuckyCatTest, TheReelStopsOnEachAmountEvenWhenRolledAgainAtOnce) {
  EXPECT_FALSE(sees(kHub, "uilist_award/[Lucky cat]/image_redpoint"));
  play("give 3 1000\nwait 0.2");
  EXPECT_TRUE(sees(kHub, "uilist_award/[Lucky cat]/image_redpoint"));
  EXPECT_THAT(column(cat, "uilist_roll", "text_percent"),
              ElementsAre("+135%", "+150%", "+180%", "+200%", "+250%", "+300%"));
  EXPECT_EQ(text(cat, "text") + " " + text(cat, "text_times"), "100 3");
  for (const int amount : {110, 180, 250, 300}) {
    // Each answer moves the cat on to roll 2, so roll 1 is set again for the next round.
    setRoll(1);
    roll();
    answer(amount);
    EXPECT_EQ(outcome(), std::to_string(amount));
  }
  EXPECT_EQ(text(cat, "text") + " " + text(cat, "text_times"), "400 2");
  roll();
  answer(460);
  // Money that arrives while the reel runs may show neither in the purse nor in a message until
  // the reel stands. answer() itself moves no money, hence 1000 and then 1060.
  play("give 3 60\nwait 0.5");
  EXPECT_EQ(text(cat, "text_money"), "1000");
  EXPECT_FALSE(isNotified("You gain 60 bound gold."));
  EXPECT_EQ(outcome(), "460");
  EXPECT_EQ(text(cat, "text_money"), "1060");

  // Fewer amounts than items, in a roll that costs nothing.
  roll();
  answer(7);
  EXPECT_EQ(outcome(), "7");
  EXPECT_EQ(text(cat, "text_times"), "0");
  tap(cat, "button_yellow");
  EXPECT_TRUE(toast("The cat has nothing more to give."));
}

class SlowPhoneTest : public LuckyCatTest {
 protected:
  // Set before SetUp, so that the login runs with the long frames too.
  SlowPhoneTest() { frame = 0.45; }
};

TEST_F(SlowPhoneTest, TheReelStopsRightThoughFramesSkipItems) {
  play("give 3 1000\nwait 2");
  openPage(Cat);
  tap(cat, "button_yellow");
  client->wait(4);
  answer(200);
  EXPECT_EQ(outcome(), "200");
}

TEST_F(LuckyCatTest, ARefusalOrAnUnlistedAmountStopsIt) {
  play("give 3 1000\nwait 0.2");
  roll();
  answer(0, 3);
  EXPECT_FALSE(runs());
  EXPECT_TRUE(toast("an unknown error"));
  // A refusal uses nothing up, so the same roll is tried again. 111 is none of its amounts: the
  // reel can't stop on it, but the roll counts and the next costs 400.
  roll();
  answer(111);
  EXPECT_FALSE(runs());
  EXPECT_TRUE(toast("The cat brings you 111 bound gold."));
  EXPECT_EQ(text(cat, "text"), "400");
}

TEST_F(LuckyCatTest, ItsBadgeFollowsThePurseWhenTheHubHasLongBeenClosed) {
  tap(kHub, "button_close");
  play("toggle uimainsystembutton toggle_control off\nwait 12");
  const std::string badge = "uilist_activity/[main_newevent]/image_redpoint";
  EXPECT_FALSE(sees("uimainsystembutton", badge));
  play("give 3 1000\nwait 0.2");
  EXPECT_TRUE(sees("uimainsystembutton", badge));
}

TEST_F(LuckyCatTest, NoSecondRollIsBoughtAtThePriceOfAnUnansweredOne) {
  play("give 3 1000\nwait 0.2");
  roll();
  openPage(Cat);
  // The first request is still open after the page is shown again. This tap must send nothing, or
  // the roll() at the end would count two; that one works because the answer has come.
  tap(cat, "button_yellow");
  EXPECT_FALSE(runs());
  answer(135);
  EXPECT_TRUE(toast("The cat brings you 135 bound gold."));
  EXPECT_EQ(text(cat, "text"), "400");
  roll();
}

TEST_F(LuckyCatTest, OnlyTheRollThatWasShownIsBought) {
  tap(cat, "button_yellow");
  EXPECT_FALSE(runs());
  tap("uimessagebox", "button_ok");
  ASSERT_TRUE(runs());
  // The reel runs before its request is sent, so a roll changed in that time calls it off.
  setRoll(2);
  client->wait(2);
  EXPECT_FALSE(runs());

  setRoll(1);
  tap(cat, "button_yellow");
  // Here the roll changes while the question for roll 1 is open, so its button must start nothing.
  setRoll(2);
  tap("uimessagebox", "button_ok");
  EXPECT_FALSE(runs());

  setRoll(3);
  tap(cat, "button_yellow");
  // Closing the hub before the request goes out calls the roll off too; the empty list below
  // covers all three attempts.
  tap(kHub, "button_close");
  client->wait(2);
  EXPECT_THAT(requests<LuckCatRollReqC2G>(), IsEmpty());
}

}  // namespace
}  // namespace zq
