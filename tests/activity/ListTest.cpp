/*
 * Checks the activity list and the panels reached from it: details, score chests and the finding
 * back of missed activities. Progress comes from setCount(), from the sample server or from a
 * message handed straight to the client, after which the rows, the red point and the sent requests
 * are compared. Several tests repeat a tap on purpose, to show that one action sends one request.
 * The order of steps matters, because missed activities, prices and counts add up within a test.
 */
#include "ActivityTest.h"
#include "activity/uiactivitylist.h"
#include "sample/servers/SampleActivities.h"

namespace zq {
namespace {

const std::string kList = "uiactivitylist", kMain = "uilist_activitylist",
                  kTimed = "uilist_activitylist_timelimit";
const std::string kFindBack = "uiactivityfindback", kNumber = "uiactivityfindbacknum";

class List : public ActivityTest {
 protected:
  static uiactivitylist& list() { return uiactivitylist::Instance(); }
  static Texts names(const std::string& which) { return column(kList, which, "text_activityname"); }
  // Asks whether the row is there at all, wherever the sorting has put it.
  static bool lists(const std::string& name) { return std::ranges::count(names(kMain), name) > 0; }
  // Reports missed activities as the server would, from activity id to number of misses. A further
  // call adds to what is known. With today set the find-back panel opens by itself; without it the
  // red point alone tells of them.
  void miss(const std::map<int, int>& counts, bool today = false) {
    ActivityFindListAckG2C ack;
    for (const auto& [activity, count] : counts) {
      ActivityCount entry = ack.add_activityfindlist();
      entry.set_activityid(activity);
      entry.set_count(count);
    }
    if (today) ack.set_today(1);
    receive(ack);
  }
};

TEST_F(List, TimedRowsStandApartAndSayWhyTheyAreClosed) {
  list().show(std::nullopt, ZQActivityID::Dance);
  EXPECT_EQ(names(kTimed), (Texts{"White Stag", "Falling Floor", "League Bonfire", "Harvest Dance"}));
  EXPECT_EQ(column(kList, kTimed, "text_condition"),
            (Texts{"", "12:00-12:30", "20:20-21:00", "At weekends"}));
  EXPECT_EQ(column(kList, kTimed, "text_countvalue"), (Texts{"0/3", "", "", ""}));
  // The requested activity is in row 3. Reading the value also sets it back to 0, so a refresh
  // that centred the list again would show up in the check after setCount().
  EXPECT_EQ(std::exchange(control(kList, kTimed).centredRow, 0), 3);
  setCount(ZQActivityID::Bounty, 3);
  EXPECT_EQ(control(kList, kTimed).centredRow, 0) << "the player may have scrolled on";
  EXPECT_TRUE(sees(kList, kTimed + "/1/group_opensoon")) << "although centring has filled the row twice";
  EXPECT_FALSE(sees(kList, kTimed + "/2/group_opensoon") || sees(kList, kTimed + "/1/button_join"));
  // The loop index counts from 1, so the activity in row 1 is found at 2. In a list that does not
  // hold it there is no index.
  EXPECT_EQ(list().findListLoopIndexByID(list().GetUIObject(kTimed), ZQActivityID::DropFloor), 2);
  EXPECT_EQ(list().findListLoopIndexByID(list().GetUIObject(kMain), ZQActivityID::DropFloor), std::nullopt);
}

TEST_F(List, RowsFollowTheCategoryTheCountsAndTheServerDay) {
  list().show(uiactivitylist::Money);
  EXPECT_TRUE(control(kList, "toggle_category_money").GetToggleOn());
  EXPECT_EQ(names(kMain), (Texts{"Bounty", "Daily Questions"}));
  // A bounty is worth 5 points and 1 energy, so three of them give 15 of 50 and 3 of 10.
  setCount(ZQActivityID::Bounty, 3);
  EXPECT_EQ(text(kList, kMain + "/0/text_countvalue"), "3/10");
  EXPECT_EQ(text(kList, kMain + "/0/text_scorevalue"), "15/50");
  EXPECT_EQ(text(kList, kMain + "/0/text_energyvalue"), "3/10");
  EXPECT_TRUE(sees(kList, kMain + "/0/group_flag") && !sees(kList, kMain + "/0/group_bonusflag"));
  setClock(10, 0, 0, 15);
  // Twelve exceed the limit of ten: the score stops at 50 instead of reaching 60, and the finished
  // row sinks to the end of the list.
  setCount(ZQActivityID::Bounty, 12);
  EXPECT_EQ(names(kMain), (Texts{"Daily Questions", "Veteran Bounty", "Bounty"}));
  EXPECT_EQ(text(kList, kMain + "/2/text_scorevalue"), "50/50");
  EXPECT_TRUE(sees(kList, kMain + "/2/group_done") && sees(kList, kMain + "/2/group_bonusflag"));

  // The fair opens on day 9 and is announced from seven days before, so day 1 is too early and day
  // 2 shows it.
  ZQGameClient::Instance().setServerDay(1);
  act("toggle uiactivitylist toggle_all on");
  EXPECT_FALSE(lists("Lantern Fair"));
  EXPECT_EQ(text(kList, kMain + "/[Training Grounds]/text_countvalue"), "");
  ZQGameClient::Instance().setServerDay(2);
  list().refresh();
  EXPECT_EQ(text(kList, kMain + "/[Lantern Fair]/text_condition"), "Opens in 7 days");
}

TEST_F(List, LookingAtARowOrJoiningItTakesItsNewMarkOnce) {
  list().show();
  // The row is addressed by its name in brackets, so the path holds even when the order changes.
  const std::string floor = kTimed + "/[Falling Floor]";
  EXPECT_TRUE(sees(kList, floor + "/button_new"));
  // The mark goes with the first look, and the second must not send the state again.
  for (int i = 0; i < 2; ++i) act("tap uiactivitylist " + floor + "/button_showdetail");
  EXPECT_FALSE(sees(kList, floor + "/button_new"));
  ASSERT_EQ(sent<SetActivityStateReqC2G>().size(), 1u);
  EXPECT_EQ(last<SetActivityStateReqC2G>().activityid(), ZQActivityID::DropFloor);
  EXPECT_EQ(control("uiactivitydetail", "uilist_item").rowCount(), 2);
  EXPECT_EQ(control("uiactivitydetail", "uilist_star").rowCount(), 3);
  EXPECT_EQ(text("uiactivitydetail", "text_score") + " " + text("uiactivitydetail", "text_energy"), "20 4");

  // Joining takes the mark without a look at the details. It also sets the player walking and
  // closes the list.
  act("tap uiactivitylist " + kMain + "/[Bounty]/button_join");
  EXPECT_EQ(last<SetActivityStateReqC2G>().activityid(), ZQActivityID::Bounty);
  EXPECT_TRUE(player().isPathFinding());
  EXPECT_FALSE(isShown(kList));
}

TEST_F(List, AChestIsPreviewedThenFetchedThenIgnored) {
  list().show();
  EXPECT_FALSE(sees(kList, "text_score") || activities().getRedPoint());
  // The score does not reach the chest yet, so the tap shows what is in it instead of fetching it.
  act("tap uiactivitylist button_chest1");
  EXPECT_TRUE(isShown("uirewardpreview"));
  SampleActivities::Instance().complete(ZQActivityID::DropFloor);
  settle();
  EXPECT_TRUE(activities().getRedPoint());
  // The falling floor brings 20 points, which is 0.2 of a bar of 100, and its label moves along
  // with the bar.
  EXPECT_DOUBLE_EQ(control(kList, "slider_scorebar").slider(), 0.2);
  EXPECT_DOUBLE_EQ(control(kList, "text_score").GetPosX(), -30);
  EXPECT_EQ(text(kList, "text_energy"), "4");
  EXPECT_TRUE(sees(kList, "button_chest1/group_fx") && sees(kList, "image_star1"));
  EXPECT_FALSE(sees(kList, "button_chest2/group_fx") || sees(kList, "image_star2"));
  // The first tap fetches the award and opens the chest; the second finds it open and sends
  // nothing.
  for (int i = 0; i < 2; ++i) act("tap uiactivitylist button_chest1");
  ASSERT_EQ(sent<FetchActivityScoreAwardReqC2G>().size(), 1u);
  EXPECT_EQ(last<FetchActivityScoreAwardReqC2G>().awardid(), 11);
  EXPECT_TRUE(sees(kList, "button_chest1/group_open"));
  EXPECT_FALSE(activities().getRedPoint());
  SampleActivities::Instance().complete(ZQActivityID::Bounty);  // which fills no chest
  settle();
  // The bounty adds its 5 points, 25 in all. The bar has to move even though no chest changes.
  EXPECT_DOUBLE_EQ(control(kList, "slider_scorebar").slider(), 0.25);
}

TEST_F(List, TheChestsOfALoginReplaceThoseKnown) {
  // Each login message names one chest. After the second, chest 11 must be back at its default and
  // not keep the state from the first.
  for (const int award : {11, 12}) {
    OnloginActivityScoreAwardAckG2C ack;
    ActivityScoreAward chest = ack.add_activityscoreaward();
    chest.set_awardid(award);
    chest.set_state(EActivityAwardState::eActivityAward_CanFetch);
    receive(ack);
  }
  EXPECT_EQ(activities().getScoreRewardState(11), EActivityAwardState::eActivityAward_CanNotFetch);
  EXPECT_EQ(activities().getScoreRewardState(12), EActivityAwardState::eActivityAward_CanFetch);
}

TEST_F(List, OnlyAGainOfEnergyIsTold) {
  list().show();
  for (const int change : {-5, 5}) {
    RefreshActivityEnergyAckG2C ack;
    // The total is taken from the message and not added up: it goes from 25 to 35 although the
    // second offset is 5.
    ack.set_activityvalue(30 + change);
    ack.set_offset(change);
    receive(ack);
    EXPECT_EQ(text(kList, "text_energy"), std::to_string(30 + change));
    EXPECT_EQ(toast(gameText("ActivityEnergy_add", change)), change > 0);
  }
}

TEST_F(List, FindBackOpensByItselfUntilItIsClosed) {
  miss({{2, 3}});
  EXPECT_TRUE(activities().getRedPoint());
  EXPECT_FALSE(isShown(kFindBack));
  miss({{101, 1}}, true);
  EXPECT_EQ(column(kFindBack, "uilist_list", "text_countvalue"), (Texts{"3", "1"}));
  // These are prices for a single time. Three at 7 and one at 15 would come to 36, so taking all
  // together at 31 is cheaper.
  EXPECT_EQ(column(kFindBack, "uilist_list", "text_usegold"), (Texts{"7", "15"}));
  EXPECT_EQ(text(kFindBack, "text_usegoldall"), "31") << "18 and 13, each rounded down";
  EXPECT_FALSE(activities().getRedPoint());
  // Closing the panel, even on another map, counts for the return as well: it does not open again.
  goTo(2);
  act("tap uiactivityfindback button_close");
  goTo(1);
  EXPECT_FALSE(isShown(kFindBack));
}

TEST_F(List, OneActivityIsFoundBackAChosenNumberOfTimes) {
  // Three bounties at 7 cost 21, so 20 is one short and lets the refusal be tested before the last
  // piece is given.
  act("missed\ngive 3 20");
  list().show();
  act("tap uiactivitylist button_rewardgetback\ntap uiactivityfindback uilist_list/[Bounty]/button_usegold");
  // The number starts at its lowest, so one step down is refused. From the maximum of 3 a step up
  // is refused too, and the price stays at 21.
  act("tap uiactivityfindbacknum button_sub1");
  EXPECT_TRUE(told("uiactivityfindbacknum_min"));
  act("tap uiactivityfindbacknum button_addmax\ntap uiactivityfindbacknum button_add1");
  EXPECT_TRUE(toast("only 3 times"));
  EXPECT_EQ(text(kNumber, "text_num"), "21");
  act("tap uiactivityfindbacknum button_confirm");
  EXPECT_TRUE(told("uiactivityfindback_lackbandgold"));
  EXPECT_TRUE(sent<TakeActivityFindAwardReqC2G>().empty());
  act("give 3 1");
  EXPECT_EQ(text(kFindBack, "text_bondgold"), "21");
  act("tap uiactivityfindbacknum button_confirm");
  const auto req = last<TakeActivityFindAwardReqC2G>();
  EXPECT_EQ(std::tuple(req.activityid(), req.paytype(), req.times()),
            std::tuple(2, int{EActivityFindPayType::eActivityFindPayType_Lockgold}, 3));
  // A paid activity leaves the list at once, which makes the falling floor row 0 for the taps
  // below.
  EXPECT_EQ(column(kFindBack, "uilist_list", "text_title"), Texts{"Falling Floor"});

  leaveUnanswered<TakeActivityFindAwardReqC2G>();
  const char* findOne =
      "tap uiactivityfindback uilist_list/0/button_usemoney\ntap uiactivityfindbacknum button_confirm";
  // The first request closes the number panel although no answer comes. While it is pending, an
  // identical one keeps the panel open.
  act(findOne);
  EXPECT_FALSE(isShown(kNumber));
  act(findOne);
  EXPECT_TRUE(isShown(kNumber)) << "the same again waits for the answer";
}

TEST_F(List, TakingAllAsksAgainWhenThePriceHasChanged) {
  miss({{2, 3}}, true);
  act("tap uiactivityfindback button_usemoneyall");
  EXPECT_TRUE(says("uimessagebox", "for 540 money"));
  // The new miss arrives while the question is on the screen. Its 720 raise the price from 540 to
  // 1260, so the old consent no longer holds: OK sends nothing and asks again with the new price.
  miss({{101, 1}});
  act("tap uimessagebox button_ok");
  EXPECT_TRUE(sent<TakeActivityFindAwardAllReqC2G>().empty());
  EXPECT_TRUE(says("uimessagebox", "for 1260 money"));
  act("tap uimessagebox button_ok");
  EXPECT_EQ(last<TakeActivityFindAwardAllReqC2G>().paytype(),
            EActivityFindPayType::eActivityFindPayType_Money);
  EXPECT_FALSE(isShown(kFindBack));
  list().show();
  act("tap uiactivitylist button_rewardgetback");
  // Everything has been taken, so the button tells that there is nothing left instead of opening
  // an empty panel.
  EXPECT_TRUE(told("uiactivityfindback_nodata"));
}

}  // namespace
}  // namespace zq
