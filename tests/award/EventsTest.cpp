/*
 * Plays the event hub through taps, server answers and clock changes, then checks the screen and
 * the requests that went out. EventsTest covers the hub that opens a separate dialog for the
 * chosen row. OneWindowTest logs in with a small table of its own and covers the single window
 * that draws the group of a row inside itself. Both work on singletons, so the steps within a test
 * build on one another and cannot be reordered freely.
 */
#include <list>

#include "AwardTest.h"
#include "award/ZQCsvNeweventuimain.h"
#include "award/ZQNewEvent.h"
#include "award/uinewevent.h"
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"

namespace zq {
namespace {

ZQNewEvent& events() { return ZQNewEvent::Instance(); }
uineweventmain& hub() { return uineweventmain::Instance(); }

class EventsTest : public AwardTest {
 protected:
  static std::vector<std::string> titles() { return column(kHub, "uilist_award", "text"); }
  // Finds the row by its title, so tests don't depend on its position. The settle call lets the
  // page change and the requests it causes finish before the next check.
  void choose(const std::string& title) {
    tap(kHub, "uilist_award/[" + title + "]/toggle_aorb");
    settle();
  }
  const std::string page = "uineweventlevelevent", steps = "uilist_reward_levelevent";
};

TEST_F(EventsTest, TheHubListsAKindAndKeepsItsSelection) {
  hub().show();
  EXPECT_TRUE(sees(kHub, "image_titlenewevent"));
  EXPECT_THAT(titles(), testing::Contains("Level rush"));
  hub().showByType(uineweventmain::Award);
  EXPECT_THAT(titles(), ElementsAre("Seven days", "Sign in", "Time online", "Levels", "Cards", "Growth fund",
                                    "Daily sum", "Daily packs"));
  // Indices start at 0 and follow the titles just checked: Seven days, Sign in and Levels carry a
  // dot, and Cards and Growth fund are the purple rows.
  EXPECT_THAT(rowsWith(kHub, "uilist_award", "image_redpoint"), ElementsAre(0, 1, 3));
  EXPECT_THAT(rowsWith(kHub, "uilist_award", "group_purple"), ElementsAre(4, 5));
  EXPECT_TRUE(sees(kHub, "image_titleaward") && isShown("uinewevent7dayaward"));
  choose("Cards");
  EXPECT_FALSE(isShown("uinewevent7dayaward"));
  tap(kHub, "button_close");
  EXPECT_FALSE(isShown("uineweventchargecard"));
  // Opening the same kind again after a pause must return to Cards, the last choice, rather than
  // to the first row.
  client->wait(12);
  hub().showByType(uineweventmain::Award);
  EXPECT_TRUE(isShown("uineweventchargecard"));

  // Hiding paid content takes the last four titles away, Growth fund included. Asking for the fund
  // then falls back to the first row that is left.
  ZQGameClient::Instance().setPaidHidden(true);
  hub().show(Fund);
  EXPECT_THAT(titles(), ElementsAre("Seven days", "Sign in", "Time online", "Levels"));
  EXPECT_EQ(hub().nSelectID, SevenDays);
  hub().show(ZQNewEventCsvID::Chest);
  EXPECT_EQ(control(kHub, "uilist_award").centredRow, 3);
  EXPECT_EQ(text(page, "text_progress_title"), "Chests opened");

  tap(kHub, "button_close");
  // An id with no row is logged once. An id whose row may not show today, as the chest event on
  // server day 15, leaves the hub closed as well.
  hub().show(777);
  EXPECT_EQ(logged("uineweventmain.show not found csvid 777"), 1);
  ZQGameClient::Instance().setServerDay(15);
  hub().show(ZQNewEventCsvID::Chest);
  EXPECT_FALSE(isShown(kHub));
}

TEST_F(EventsTest, TheCatsAnswerAddsAndRemovesItsRow) {
  hub().showByType(uineweventmain::Event);
  EXPECT_THAT(titles(), Not(testing::Contains("Lucky cat")));
  // The cat's row is absent when the hub opens and appears once the pending answers have been
  // handled.
  settle();
  choose("Lucky cat");
  // An answer with id 1 withdraws the row while its page is open, so the page must close and the
  // selection must move to row 0.
  tell<LuckCatIDAckG2C>([](auto& ack) { ack.set_id(1); });
  EXPECT_THAT(titles(), Not(testing::Contains("Lucky cat")));
  EXPECT_FALSE(isShown("uineweventluckycat"));
  EXPECT_TRUE(isShown(page) && control(kHub, "uilist_award/0/toggle_aorb").GetToggleOn());
}

TEST_F(EventsTest, ARowMayShowWithinItsLimits) {
  const auto shows = [](ZQCsvNeweventuimain row) {
    // canShow takes a pointer. A std::list doesn't move its elements when it grows, so pointers to
    // earlier rows stay valid, which a vector would not ensure.
    static std::list<ZQCsvNeweventuimain> kept;  // rows live for the whole run
    return events().canShow(&kept.emplace_back(std::move(row)));
  };
  EXPECT_FALSE(events().canShow(nullptr));
  // Two values form a range with both ends included: the role is at level 30 on server day 3, so
  // {30, 30} and {3, 3} pass while {31, 40} and {1, 2} fail. A list of one or three values sets no
  // limit, which is why {50} and {5, 6, 7} pass.
  EXPECT_TRUE(shows({.listILv = {30, 30}, .listIServerDay = {3, 3}}));
  EXPECT_TRUE(shows({.listILv = {50}, .listIServerDay = {5, 6, 7}}));
  EXPECT_FALSE(shows({.listILv = {31, 40}}));
  EXPECT_FALSE(shows({.listIServerDay = {1, 2}}));
  // The clock stands on 11 March. A range ending on 2026-3-11 is already over that day, one
  // starting then is open, and a date that can't be parsed hides the row.
  EXPECT_TRUE(shows({.listStrCertainDate = {"2026-3-11", "2026-3-12"}}));
  EXPECT_FALSE(shows({.listStrCertainDate = {"2026-3-1", "2026-3-11"}}));
  EXPECT_FALSE(shows({.listStrCertainDate = {"soon", "2026-3-12"}}));
}

TEST_F(EventsTest, WhatWasSeenTodayIsKeptOnTheDevice) {
  // Entries are an id and a date joined by dashes and separated by semicolons. The incomplete date
  // for 2 doesn't count as seen and is later replaced by today's, the old entry for 9 is kept, and
  // the malformed x is dropped on writing.
  ZQUserConfig::Instance().setNewEventRecord("2-2026-3;9-2025-12-31;x");
  events().reset();
  EXPECT_TRUE(events().getRedPoint());
  openPage(ZQNewEventCsvID::RichText);
  EXPECT_EQ(text("uineweventtext", "text_text"), "The ferry runs again.");
  EXPECT_FALSE(sees(kHub, "uilist_award/[News]/image_redpoint"));
  EXPECT_TRUE(sees(kHub, "uilist_award/[League contest]/image_redpoint"));
  choose("League contest");
  tap(kHub, "button_close");
  EXPECT_EQ(ZQUserConfig::Instance().getNewEventRecord(), "2-2026-3-11;6-2026-3-11;9-2025-12-31");
  // After a reset the dots can stay away only if the stored record is read back.
  events().reset();
  EXPECT_FALSE(events().getRedPoint());
  // Midnight makes yesterday's record stale, so the league's dot returns without a new login.
  play("clock 2026-03-12 00:00\nwait 0.2");
  EXPECT_TRUE(events().isShowLeagueRP());
}

TEST_F(EventsTest, ThreeEventsShareOnePage) {
  openPage(ZQNewEventCsvID::Level);
  EXPECT_EQ(text(page, "text_progress_value"), "30");
  EXPECT_THAT(rowsWith(page, steps, "image_reach"), ElementsAre(0));
  EXPECT_THAT(column(page, steps, "text_progress_value"), ElementsAre("3/20", "2/5"));
  EXPECT_THAT(column(page, steps + "/1/uilist_item", "text_num"), ElementsAre("100", "2"));
  EXPECT_EQ(control(page, steps).centredRow, 1);
  // The answer carries one step and changes that row alone. Its 14 players are shown against a
  // target of 10 and capped, giving 10/10.
  tell<FetchLevelRushAwardAckG2C>([](auto& ack) {
    LevelRushData step = ack.mutable_fetchdata();
    step.set_level(20), step.set_playernum(14), step.set_canaward(ENewEventStatus::eNewEventStatus_CanAward);
  });
  EXPECT_THAT(column(page, steps, "text_progress_value"), ElementsAre("10/10", "3/20", "2/5"));
  tap(page, steps + "/1/button_reward");
  EXPECT_THAT(requests<FetchLevelRushAwardReqC2G>(), ElementsAre("level: 30"));
  EXPECT_THAT(column(page, steps, "button_reward/text"), ElementsAre("Claim", "Claimed"));

  choose("Passing it on");
  EXPECT_EQ(requests<ExpTransRushInfoReqC2G>().size(), 1);
  // The page is shared, so a title set for one event has to be hidden again for an event without
  // one.
  EXPECT_FALSE(sees(page, "text_progress_title"));
  EXPECT_THAT(column(page, steps, "text_progress_value"), ElementsAre("2/2", "3/5"));
  ASSERT_TRUE(sees(kHub, "uilist_award/[Passing it on]/image_redpoint"));
  tap(page, steps + "/0/button_reward");
  EXPECT_THAT(requests<FetchExpTransRushAwardReqC2G>(), ElementsAre("num: 2"));
  EXPECT_FALSE(sees(kHub, "uilist_award/[Passing it on]/image_redpoint"));

  choose("Chest hunt");
  EXPECT_THAT(column(page, steps, "text_condition"), ElementsAre("Open 3 chests", "Open 10 chests"));
  // A result other than success must not mark event 11 as taken: the dot stays, and the claim
  // below still goes out.
  tell<GetChestEventRewardAckG2C>(
      [](auto& ack) { ack.set_result(5), ack.mutable_chesteventdata().set_eventid(11); });
  EXPECT_TRUE(sees(kHub, "uilist_award/[Chest hunt]/image_redpoint"));
  tap(page, steps + "/0/button_reward");
  EXPECT_THAT(requests<GetChestEventRewardReqC2G>(), ElementsAre("eventid: 11"));
  EXPECT_FALSE(sees(kHub, "uilist_award/[Chest hunt]/image_redpoint"));
  EXPECT_THAT(rowsToTap(page, steps, "button_reward"), IsEmpty());
}

TEST_F(EventsTest, TheLeaguesTheChampionsAndTheTesters) {
  const std::string league = "uineweventleagueevent", places = "uilist_reward_leagueevent";
  // The testers' row depends on the server's name, so the name is set before the hub builds its
  // list.
  ZQLogin::Instance().strServerName = "Moonrise";
  openPage(ZQNewEventCsvID::League);
  EXPECT_EQ(text(league, "text_myleaguerank_value"), "1250");
  EXPECT_THAT(column(league, places, "text_rank"), ElementsAre("5000", "3000", "2000", "1000"));
  EXPECT_THAT(rowsWith(league, places, "image_rank3"), ElementsAre(2));
  // Seven seconds before midnight still counts as 8 March, which becomes the founding deadline;
  // the rewards follow on the next date.
  tell<NewEventAckG2C>([](auto& ack) {
    ack.set_servicetime(Int64(static_cast<std::int64_t>(*parseClock("2026-03-08 23:59:53"))));
  });
  EXPECT_EQ(text(league, "text_desc_leagueevent"), "Rewards on 2026-3-9 for leagues founded by 2026-3-8.");
  EXPECT_FALSE(sees(league, "text_myleaguerank_title"));

  choose("Champions");
  EXPECT_EQ(text("uineweventchampion", "text_proname3"), "Otter");
  // The name holds markup, so the label is compared with what defuse returns and not with the raw
  // name.
  tell<GroupChampionAckG2C>([](auto& ack) { ack.mutable_groupchampion().set_name4("<a href=x>Wren</a>"); });
  EXPECT_EQ(text("uineweventchampion", "text_proname4"), defuse("<a href=x>Wren</a>"));

  choose("For testers");
  EXPECT_EQ(text("uineweventonetest", "reward_item_2/text_name"), "Patron's Keepsake");
  tap("uineweventonetest", "button_2");
  tap("uineweventonetest", "button_1", 2);
  EXPECT_EQ(requests<ChargeWelfareReqC2M>().size(), 1);
  EXPECT_EQ(requests<BetaWelfareReqC2G>().size(), 2);
  ZQLogin::Instance().strServerName = "Pine Gate";
  // The row's conditions are checked again on refresh, so the new server name removes the testers'
  // page while it is open.
  hub().refresh();
  EXPECT_FALSE(isShown("uineweventonetest"));
}

class OneWindowTest : public AwardTest {
 protected:
  void SetUp() override {
    // The rows are deliberately out of order. Higher iPriority comes first, so News (9) precedes
    // Levels (5), and the two rows with priority 1 come out as 5 before 17, the reverse of their
    // order here.
    logInWith("one-window", {{"newevent/neweventuimain",
                              "iID,strTitle,strUIGroup,iType,iPriority,strDescription\n"
                              "17,Testers,group_one_test,2,1,Thanks\n5,Champions,group_champion,1,1,\n"
                              "6,News,group_text,1,9,The ferry\n1,Levels,group_levelevent,1,5,Hurry\n"}});
  }
  const std::string window = "uinewevent";
};

TEST_F(OneWindowTest, ItDrawsTheGroupOfEachRowAndSpacesItsRequests) {
  uinewevent::Instance().SetShow(true);
  EXPECT_THAT(requests<LevelRushInfoReqC2G>(), IsEmpty());
  tap(window, "button_close");
  uinewevent::Instance().show();
  // show() doesn't open the window at once; it takes until after the settle below.
  EXPECT_FALSE(isShown(window));
  settle();
  uinewevent::Instance().show();
  EXPECT_THAT(column(window, "uilist_eventlist", "text_eventname"),
              ElementsAre("News", "Levels", "Champions", "Testers"));
  EXPECT_EQ(control(window, "uilist_reward_levelevent").centredRow, 1);
  tap(window, "uilist_reward_levelevent/1/button_reward");
  settle();
  EXPECT_THAT(rowsToTap(window, "uilist_reward_levelevent", "button_reward"), IsEmpty());

  const auto choose = [this](int row) { tap(window, formatText("uilist_eventlist/%d/toggle_chosen", row)); };
  choose(0);
  EXPECT_THAT(screen(window), testing::AllOf(HasSubstr("The ferry"), Not(HasSubstr("Hurry"))));
  choose(1);
  // Two show() calls and this choice together lead to a single request for the level data.
  EXPECT_EQ(requests<LevelRushInfoReqC2G>().size(), 1);
  choose(2);
  EXPECT_THAT(screen(window), HasSubstr("text_proname2: Sedge"));
  choose(3);
  // The testers' row borrows the description label of the level group, so the list of steps that
  // belongs to that group must be hidden.
  EXPECT_TRUE(sees(window, "text_desc_levelevent") && !sees(window, "uilist_reward_levelevent"));
  tap(window, "button_reward");
  client->wait(5);
  choose(1);
  EXPECT_EQ(requests<LevelRushInfoReqC2G>().size(), 1);
  EXPECT_EQ(requests<BetaWelfareReqC2G>().size(), 1);

  // None of these rows names a dialog.
  hub().showByType(uineweventmain::Event);
  EXPECT_EQ(control(kHub, "uilist_award").rowCount(), 0);
}

}  // namespace
}  // namespace zq
