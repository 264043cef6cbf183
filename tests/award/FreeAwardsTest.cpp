/*
 * Checks the awards for signing in, staying online, levelling and resting, on the hub's pages and
 * in the uiaward and uiaward7day dialogs. Server answers, pushed by tell or produced by the sample
 * server on a play command, change the state held by ZQAward, and the tests then read back rows,
 * slots and requests. Where the moment between a claim and its answer matters, leaveUnanswered
 * silences the server first and the test supplies the answer itself.
 */
#include "AwardTest.h"
#include "award/OfflineExpView.h"
#include "award/ZQAward.h"
#include "login/ZQUserConfig.h"
#include "protocol/login_protocol.h"
#include "sample/servers/SampleServer.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

class FreeAwardsTest : public AwardTest {
 protected:
  static ZQAward& awards() { return ZQAward::Instance(); }
  // The days between taken and loggedIn are due: with 5 logged in and 3 taken, days 4 and 5 can be
  // claimed.
  void tellDays(int kind, int loggedIn, int taken) {
    tell<LoginAwardInfoAckG2C>(
        [&](auto& ack) { ack.set_type(kind), ack.set_logindays(loggedIn), ack.set_awarddays(taken); });
  }
  // The index names the slot now waiting, so slots below it count as received; the seconds are the
  // time online so far.
  void tellOnline(int index, int seconds) {
    tell<OnLineAwardInfoAckG2C>([&](auto& ack) { ack.set_index(index), ack.set_onlinetime(seconds); });
  }
  // Moves the last login into the past and then logs in afresh through the role screen. lastLogin
  // is set before the disconnect so that the new login is judged by it.
  void comeBackAfter(double seconds) {
    SampleServer::Instance().lastLogin = SampleServer::Instance().now() - seconds;
    play("disconnect\nawait uichooserole Heron\ntap uichooserole button_create\nwait 8");
  }
  // Slots are numbered from 1 in the control names, unlike list rows, which count from 0.
  static std::vector<int> slotsWith(const std::string& dialog, const std::string& prefix) {
    std::vector<int> slots;
    for (int n = 1; n <= 7; ++n)
      if (sees(dialog, prefix + std::to_string(n))) slots.push_back(n);
    return slots;
  }
};

TEST_F(FreeAwardsTest, TheFirstLoginOfADateOpensTheSignInPageOnce) {
  const std::string page = "uinewevent30dayaward";
  // Nine hours back is still the same date, so no page opens; seven days back is another date and
  // opens it.
  comeBackAfter(9 * 3600);
  EXPECT_FALSE(isShown(kHub));
  comeBackAfter(7 * 86400);
  EXPECT_TRUE(isShown(page));
  tap(kHub, "button_close");
  // News of a due day that arrives without a login must not open the page again after the player
  // closed it.
  tellDays(ZQAwardConstants::Login, 2, 0);
  EXPECT_FALSE(isShown(kHub));
  SampleServer::Instance().lastLogin = SampleServer::Instance().now() - 86400;
  play("hiccup\nwait 8");
  EXPECT_FALSE(isShown(kHub)) << "a lost connection that comes back is no login";

  // Not over a loading screen, but after it.
  awards().reset();
  UIManager::Instance().setUIState(UIConstants::UISTATE_LOADING);
  awards().initReq(true);
  settle();
  EXPECT_FALSE(isShown(kHub));
  // The state must be back to main before the event is posted, because MapChangeFinish is the
  // moment at which the held page gets its chance.
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MapChangeFinish);
  settle();
  EXPECT_TRUE(isShown(page));
}

TEST_F(FreeAwardsTest, ASignInAwardIsClaimedOnlyWhileItIsDue) {
  const std::string page = "uinewevent30dayaward", list = "uilist_signaward";
  tellDays(ZQAwardConstants::Login, 5, 3);
  leaveUnanswered<LoginAwardReqC2G>();
  openPage(ZQNewEventCsvID::AwardLogin);
  EXPECT_THAT(rowsWith(page, list, "image_received"), ElementsAre(0, 1, 2));
  EXPECT_THAT(rowsWith(page, list, "image_canreceive"), ElementsAre(3, 4));
  EXPECT_EQ(cell(page, list + "/7/group_item"), "Money 1000");
  // Row 4 is due and sends a claim, which names just the type and not the day. Row 2 is already
  // received, so tapping it shows the item's description and adds no request.
  tap(page, list + "/4/button_item");
  tap(page, list + "/2/button_item");
  EXPECT_THAT(screen(""), HasSubstr("Five make an ingot."));
  EXPECT_THAT(requests<LoginAwardReqC2G>(), ElementsAre("type: 1"));
  // This answer doesn't set success, so its count of 4 must be ignored and the page keeps showing
  // 3.
  tell<LoginAwardAckG2C>([](auto& ack) { ack.set_type(1), ack.set_logindays(5), ack.set_awarddays(4); });
  EXPECT_EQ(text(page, "text_signtimes"), "3");

  EXPECT_TRUE(awards().hasAvailableAward(ZQAwardConstants::Login));
  EXPECT_FALSE(awards().hasAvailableAward(4) || awards().getListByAwardType(4));
  // The due days are unchanged, but at level 29 the sign-in award no longer counts as available.
  play("level 29\nwait 0.2");
  EXPECT_FALSE(awards().hasAvailableAward(ZQAwardConstants::Login));
}

TEST_F(FreeAwardsTest, BothSevenDayScreensMoveOnWithEachDayTaken) {
  // std::max keeps the days logged in from falling below the days taken: take(4) reports 5 and 4,
  // take(7) reports 7 and 7.
  const auto take = [this](int taken) {
    tell<LoginAwardAckG2C>([&](auto& ack) {
      ack.set_success(true), ack.set_type(3), ack.set_logindays(std::max(taken, 5)), ack.set_awarddays(taken);
    });
  };
  leaveUnanswered<LoginAwardReqC2G>();
  play("toggle uimainsystembutton toggle_control off");
  // The same steps run on both dialogs, as they draw from the same state. The state is put back by
  // tellDays at the start of each pass, since the previous pass ended with five days taken.
  for (const std::string dialog : {"uinewevent7dayaward", "uiaward7day"}) {
    // With 3 of 3 days taken the screen moves ahead to day 4, which isn't due yet, so the button
    // is disabled.
    tellDays(ZQAwardConstants::Award7Day, 3, 3);
    dialog == "uiaward7day" ? open(dialog) : openPage(SevenDays);
    EXPECT_THAT(slotsWith(dialog, "image_textaward"), ElementsAre(4));
    EXPECT_FALSE(control(dialog, "button_recieved").isEnabled());
    tellDays(ZQAwardConstants::Award7Day, 5, 3);
    EXPECT_EQ(control(dialog, "slider_line").slider(), 4);
    tap(dialog, "button_recieved");
    EXPECT_THAT(requests<LoginAwardReqC2G>(), ElementsAre("type: 3"));
    take(4);
    EXPECT_THAT(slotsWith(dialog, "image_textaward"), ElementsAre(5));
    EXPECT_TRUE(control(dialog, "group_day4/image_icon").isGray() &&
                sees(dialog, "group_day5/image_redpoint"));

    // Looking at a day already taken shows its model and two items, but leaves nothing to claim.
    tap(dialog, "group_day1/toggle_aorb");
    EXPECT_EQ(control(dialog, "uiactor_award").model.file, "fox");
    EXPECT_EQ(control(dialog, "uiactor_award").model.scale, 1.5);
    EXPECT_EQ(cell(dialog, "awarditem2"), "Beast Stone 2");
    EXPECT_THAT(slotsWith(dialog, "awarditem"), ElementsAre(1, 2));
    EXPECT_FALSE(control(dialog, "button_recieved").isEnabled());
    tap(dialog, "group_day7/toggle_aorb");
    EXPECT_EQ(control(dialog, "uiactor_award").model.file, "body_m");
    // The answer for day 5 arrives while day 7 is selected. The screen moves on by itself only
    // from the day that was taken, so the selection stays on 7.
    take(5);
    EXPECT_THAT(slotsWith(dialog, "image_textaward"), ElementsAre(7)) << "where the player looks";
  }
  ASSERT_TRUE(hasButton("main_award7day"));
  take(7);
  EXPECT_FALSE(hasButton("main_award7day"));
}

TEST_F(FreeAwardsTest, OnlineAwardsFallDueOneAfterTheOther) {
  const std::string page = "uineweventonline";
  leaveUnanswered<OnLineAwardReqC2G>();
  openPage(Online);
  // After 900 seconds slot 2 has 5 minutes left, so it falls due at 1200 seconds.
  tellOnline(2, 900);
  EXPECT_THAT(slotsWith(page, "image_recieved"), ElementsAre(1));
  EXPECT_THAT(slotsWith(page, "image_timebg"), ElementsAre(2));
  EXPECT_EQ(text(page, "text_time2") + " " + text(page, "text_time3"), "0:05:00 0:20:00");
  tap(page, "group_item2/button_item");
  EXPECT_THAT(requests<OnLineAwardReqC2G>(), IsEmpty());

  // 2398 seconds is two short of 40 minutes. The client counts on by itself, so the wait crosses
  // that edge without another answer.
  tellOnline(2, 2398);
  client->wait(3);
  EXPECT_THAT(text(page, "text_onlinetime"), testing::StartsWith("0:40:0"));
  EXPECT_THAT(slotsWith(page, "image_canrecieved"), ElementsAre(2));
  // The countdown has moved on to slot 4, yet slot 3 isn't claimable, because slot 2 has to be
  // taken first.
  EXPECT_THAT(slotsWith(page, "image_timebg"), ElementsAre(4));
  tap(page, "group_item2/button_item");
  EXPECT_EQ(requests<OnLineAwardReqC2G>().size(), 1);
  // A refused claim must not advance the slots, even though the answer carries the next index.
  tell<OnLineAwardAckG2C>([](auto& ack) { ack.set_success(false), ack.set_index(3); });
  EXPECT_THAT(slotsWith(page, "image_recieved"), ElementsAre(1));
}

TEST_F(FreeAwardsTest, LevelAwardsLeaveTheHubWithTheLast) {
  const std::string page = "uineweventlevelupaward", list = "uilist_levelupaward";
  openPage(Levels);
  EXPECT_THAT(rowsToTap(page, list, "button_received"), ElementsAre(0, 1));
  EXPECT_THAT(rowsWith(page, list, "group_item3"), ElementsAre(1, 2));
  tap(page, list + "/1/button_received");
  EXPECT_THAT(requests<FetchLevelAwardReqC2G>(), ElementsAre("level: 30"));
  // Row 1 was claimed above and stays out, while level 40 opens row 2.
  play("level 40\nwait 0.2");
  EXPECT_THAT(rowsToTap(page, list, "button_received"), ElementsAre(0, 2));
  // With the four steps fetched nothing is left to claim, so the page can't be opened from the hub
  // any more.
  tell<LevelAwardListAckG2C>([](auto& ack) {
    for (const int level : {20, 30, 40, 60}) ack.add_fetchedlist(level);
  });
  openPage(Levels);
  EXPECT_FALSE(isShown(page));
}

TEST_F(FreeAwardsTest, OfflineExperienceIsPricedByHowFullItIs) {
  struct Case {
    int level, held;
    std::uint64_t paidExp;
    int price, vipPrice;
  };
  // Paid experience is the held amount times a rate, rounded down: 1000 gives 1300, 2 gives 2
  // instead of 2.6, and 2320 at level 100 gives 2668, a rate of 1.15. The price follows the filled
  // share: at level 30, 1000 is half of the limit and costs 7, half of 15 rounded down. A tiny
  // amount still costs 1, and nothing held costs 0.
  for (const Case& one : {Case{30, 1000, 1300, 7, 12}, Case{30, 2, 2, 1, 1}, Case{39, 4000, 5200, 30, 50},
                          Case{30, 0, 0, 0, 0}, Case{100, 2320, 2668, 29, 46}}) {
    play(formatText("level %d\nrested %d\nwait 0.2", one.level, one.held));
    const auto paid = OfflineExpOffer::of(OfflineExpMode::Pay);
    EXPECT_EQ(paid.exp.value(), one.paidExp);
    EXPECT_EQ(paid.price, one.price);
    EXPECT_EQ(OfflineExpOffer::of(OfflineExpMode::Vip).price, one.vipPrice);
  }
}

TEST_F(FreeAwardsTest, APaidRestCostsWhatWasAsked) {
  const std::string page = "uineweventleaveexp";
  // The stored choice is the VIP mode, which this role can't use, so the page must fall back to
  // the free one.
  ZQUserConfig::Instance().setOfflineExp(3);
  play("rested 1000\nwait 0.2");
  openPage(Rest);
  EXPECT_FALSE(sees(page, "group_vip"));
  EXPECT_TRUE(control(page, "toggle_free").GetToggleOn());
  EXPECT_EQ(text(page, "text_pay"), "1.3 times as much");
  EXPECT_EQ(control(page, "slider_bar").slider(), 0.5);
  tap(page, "toggle_pay");
  EXPECT_EQ(text(page, "text_finalofflineexp") + " " + text(page, "text_pay_value"), "1300 7");
  tap(page, "button_getexp");
  // Too little gold is reported at once, without asking for a confirmation first.
  EXPECT_FALSE(isShown("uimessagebox"));
  EXPECT_TRUE(toast("You are short of bound gold."));

  play("give 3 50\nwait 0.2");
  tap(page, "button_getexp");
  // The amount held doubles while the box is open, so the agreed price of 7 no longer fits.
  // Confirming sends nothing; the player is asked again with 15, and that answer sends the
  // request.
  play("await uimessagebox for 7 bound gold?\nrested 2000\nwait 0.2\ntap uimessagebox button_ok");
  EXPECT_THAT(requests<GetOfflineExpReqC2G>(), IsEmpty());
  EXPECT_TRUE(control(page, "toggle_pay").GetToggleOn());
  play("await uimessagebox for 15 bound gold?\ntap uimessagebox button_ok");
  EXPECT_THAT(requests<GetOfflineExpReqC2G>(), ElementsAre("type: 2"));
  EXPECT_EQ(ZQUserConfig::Instance().getOfflineExp(), 2);
  EXPECT_FALSE(control(page, "button_getexp").isEnabled());
}

TEST_F(FreeAwardsTest, TheAwardCenterOpensOnWhatCanBeTakenAndFollowsTheAnswers) {
  const std::string center = "uiaward";
  play("vip 2\ngive 3 50\nrested 1000");
  open(center);
  EXPECT_THAT(rowsWith(center, "uilist_award", "image_redpoint"), ElementsAre(0, 2, 3));
  tap(center, "uilist_signaward/0/button_item");
  settle();
  EXPECT_EQ(text(center, "text_signtimes"), "1");
  tell<FetchLevelAwardAckG2C>([](auto& ack) { ack.set_level(20); });
  tap(center, "button_close");
  open(center);
  // Sign-in has been taken, so the center opens on the levels, the first award with something to
  // claim. They are row 2 of the list but group_type3, and step 20 is fetched, so the list is
  // centred on row 1.
  EXPECT_THAT(slotsWith(center, "group_type"), ElementsAre(3));
  EXPECT_EQ(control(center, "uilist_levelupaward").centredRow, 1);

  tap(center, "uilist_award/1/toggle_aorb");
  // Waiting three seconds carries the count from 598 past 600, where slot 1 falls due.
  tellOnline(1, 598);
  client->wait(3);
  EXPECT_THAT(slotsWith(center, "image_canrecieved"), ElementsAre(1));
  tap(center, "uilist_award/3/toggle_aorb");
  // A choice that was not used for a claim is forgotten on leaving the tab, so the free mode is
  // back on return.
  tap(center, "toggle_vip");
  tap(center, "uilist_award/0/toggle_aorb");
  tap(center, "uilist_award/3/toggle_aorb");
  EXPECT_TRUE(control(center, "toggle_free").GetToggleOn());
  tap(center, "toggle_vip");
  // An answer about another award redraws the center, and that must not undo the VIP choice: 1000
  // held still gives 2000 for 12.
  tellOnline(1, 700);
  EXPECT_EQ(text(center, "text_finalofflineexp") + " " + text(center, "text_pay_value"), "2000 12");
  tap(center, "button_getexp");
  EXPECT_THAT(requests<GetOfflineExpReqC2G>(), ElementsAre("type: 3"));
  EXPECT_EQ(text(center, "text_offlineexpvalue"), "0");
}

TEST_F(FreeAwardsTest, TomorrowsPetFliesOntoItsButton) {
  play("tomorrow\nawait uisecondday crane");
  EXPECT_FALSE(hasButton("main_secondday"));
  client->wait(1.9);
  // After 1.9 seconds the pet is still in its starting place; the next second covers the flight
  // and the closing of the dialog.
  EXPECT_EQ(control("uisecondday", "uiactor_pet").GetPosX(), 0);
  client->wait(1);
  EXPECT_FALSE(isShown("uisecondday"));
  const std::string button = "uilist_activity/[main_secondday]";
  // Makes sure the button lies away from 0, the pet's start. Otherwise the comparison below would
  // hold for a pet that did not move.
  ASSERT_GT(control("uimainsystembutton", button).GetPosX(), 50);
  EXPECT_NEAR(control("uisecondday", "uiactor_pet").GetPosX(),
              control("uimainsystembutton", button).GetPosX(), 1);
  tap("uimainsystembutton", button + "/button_activity");
  EXPECT_EQ(requests<FetchTomorrowAwardReqC2G>().size(), 1);
  EXPECT_FALSE(hasButton("main_secondday"));
}

TEST_F(FreeAwardsTest, ATurnedStripHidesNoButtonForTomorrowsPet) {
  // The strip is turned while the pet is on its way, and no item may be left invisible when the
  // dialog has closed.
  play("tomorrow\nawait uisecondday crane\ntoggle uimainsystembutton toggle_control on\nwait 0.2");
  EXPECT_FALSE(isShown("uisecondday"));
  const auto items = control("uimainsystembutton", "uilist_activity").items();
  EXPECT_TRUE(std::ranges::all_of(items, [](const auto& item) { return item->isVisible(); }));
}

TEST_F(FreeAwardsTest, TomorrowsNoticeEndsWithItsRole) {
  receive(ShowTomorrowLoginAwardNtfG2C());
  EXPECT_FALSE(isShown("uisecondday"));
  // A reset alone keeps the notice; the arrival of a new role list is what ends it.
  awards().reset();
  EXPECT_TRUE(awards().getSecondDay());
  SampleServer::Instance().sendRoles();
  settle();
  EXPECT_FALSE(awards().getSecondDay());
}

}  // namespace
}  // namespace zq
