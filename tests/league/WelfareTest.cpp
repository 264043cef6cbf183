/*
 * Plays through the league's activity and welfare pages, donations, achievements, the muster call
 * and the quiz, as a player would by tapping. Scripts given to play drive the screen while arrive
 * injects server messages, and leaveUnanswered holds back the sample server where a test has to
 * send the answer itself or show what happens without one. Position matters throughout, so joinAs
 * and become decide which buttons and dialogs appear. Several checks depend on elapsed time, which
 * makes the waits part of what is tested.
 */
#include "LeagueTest.h"
#include "chat/ZQLinkManager.h"
#include "core/ZQCommon.h"
#include "league/uileaguedonate.h"
#include "protocol/common_protocol.h"

namespace zq {
namespace {

class Welfare : public LeagueTest {
 protected:
  // Rows are addressed by their title in brackets and not by index, so a path survives a change in
  // the order of the list: Salary and button_operate2 give
  // uilist_activity/[Salary]/button_operate2.
  static std::string entry(const std::string& name, const std::string& child) {
    return "uilist_activity/[" + name + "]/" + child;
  }
  // Besides setting the count and the clock, this answer makes the open page show its current
  // badges, which is why tests also send it with 0 and 0.
  void tellSignIns(int left, int seconds) {
    arrive<GetLeagueActivityDataAckG2C>([&](auto& ack) {
      ack.set_signin(left);
      ack.set_lefttime(seconds);
    });
  }
  // When big is false the field stays unset instead of being sent as false, so the message carries
  // nothing but the time.
  void tellCoolDown(int seconds, bool big) {
    arrive<LeagueMusterCoolDownG2C>([&](auto& ntf) {
      ntf.set_time(seconds);
      if (big) ntf.set_uiopen(true);
    });
  }
  // The pause gives the change of map time to finish before anything on the new map is looked at.
  void enterCity() { play("map 100\nwait 4"); }
};

TEST_F(Welfare, EachPageListsItsRowsAndManagersGetTheirButton) {
  joinAs(kOfficer);
  open(uileaguemain::Activity);
  EXPECT_EQ(control("uileaguemain", "uilist_activity").rowCount(), 2);
  EXPECT_FALSE(sees("uileaguemain", entry("League Fight", "button_operate1")));
  become(kDeputy);
  // Without this the sample server could answer first, and the badge would not be seen to go
  // because of the answer sent below.
  leaveUnanswered<PerformLeagueActivityReqC2G>();
  uileaguemain::Instance().refresh();
  play("tap uileaguemain " + entry("League Fight", "button_operate1") + "\ntap uileaguemain toggle_award");
  EXPECT_EQ(requests<GetLeagueActivityDataReqC2G>(), "{}");
  EXPECT_EQ(control("uileaguemain", "uilist_activity").rowCount(), 6);

  arrive<SystemStateNtfM2C>([](auto& ntf) { ntf.add_systemtype(ESystemType::eSystemType_LeagueSalary); });
  uileaguemain::Instance().refresh();
  EXPECT_TRUE(sees("uileaguemain", entry("Salary", "image_redpointactivity")));
  EXPECT_FALSE(sees("uileaguemain", entry("League Shop", "image_redpointactivity")));
  play("tap uileaguemain " + entry("Salary", "button_operate2"));
  // The index is the number of the button tapped: button_operate1 sends 1 and button_operate2
  // sends 2.
  EXPECT_EQ(requests<PerformLeagueActivityReqC2G>(), "activity: 1 index: 1|activity: 9 index: 2");
  // The answer names no activity, so the badge that goes is that of the activity asked for last,
  // the salary.
  arrive(PerformLeagueActivityAckG2C());
  EXPECT_FALSE(sees("uileaguemain", entry("Salary", "image_redpointactivity")));
}

TEST_F(Welfare, ABadgeLightsTheTabAndGoesWithItsOwnButton) {
  joinAs(kOfficer);
  leaveUnanswered<PerformLeagueActivityReqC2G>();
  // One donation made and no sign-in left keep those two from lighting the tab, so only the shop
  // and the achievements can.
  model().iDonateTimes = 1;
  model().setMsgShopRP(true);
  model().setMsgAchievementRP(true);
  open(uileaguemain::Welfare);
  tellSignIns(0, 0);
  // The tap alone puts out the shop's badge, since the request stays unanswered. The tab remains
  // lit for as long as another row has a badge.
  play("tap uileaguemain " + entry("League Shop", "button_operate2"));
  tellSignIns(0, 0);
  EXPECT_FALSE(sees("uileaguemain", entry("League Shop", "image_redpointactivity")));
  EXPECT_TRUE(sees("uileaguemain", entry("Achievements", "image_redpointactivity")));
  EXPECT_TRUE(sees("uileaguemain", "image_redpoint_welfare"));
  play("tap uileaguemain " + entry("Achievements", "button_operate2"));
  tellSignIns(0, 0);
  EXPECT_FALSE(sees("uileaguemain", "image_redpoint_welfare"));
}

TEST_F(Welfare, TheSignInCountsDownAndThenLightsUp) {
  joinAs(kMember);
  open(uileaguemain::Welfare);
  const auto info = [] { return text("uileaguemain", entry("Sign-in", "text_activityinfo")); };
  tellSignIns(1, 3725);
  // 3725 seconds are 3600 + 120 + 5, hence one hour, two minutes and five seconds.
  EXPECT_EQ(info(), "1:02:05");
  // A new answer replaces the running clock. After 2 of the 5 seconds it shows 3, and after 3 more
  // the sign-in becomes due without a further message.
  tellSignIns(1, 5);
  client->wait(2);
  EXPECT_EQ(info(), "0:00:03");
  EXPECT_FALSE(model().checkSignRPCondition());
  client->wait(3);
  EXPECT_EQ(info(), "Sign in now");
  EXPECT_TRUE(model().checkSignRPCondition());
  // With no sign-ins left, a clock at zero must not be mistaken for one that is due.
  tellSignIns(0, 0);
  EXPECT_EQ(info(), "None left today");
  EXPECT_FALSE(model().checkSignRPCondition());
}

TEST_F(Welfare, DonationsArePricedFromTheNextOneOn) {
  joinAs(kMember);
  play("vip 1\ngive 3 100");
  EXPECT_TRUE(model().checkDonateRPCondition());
  settle();
  uileaguedonate::Instance().SetShow(true);
  play(
      "slide uileaguedonate slider_donate 0\ntap uileaguedonate button_donate\nslide uileaguedonate "
      "slider_donate 1.2\n"
      "tap uileaguedonate button_donate");
  // Two taps, at 0 and at 1.2, lead to a single request for one donation; a fraction never reaches
  // the server.
  EXPECT_EQ(requests<LeagueDonateC2G>(), "donateaddtimes: 1");
  EXPECT_FALSE(model().checkDonateRPCondition());
  EXPECT_FALSE(sees("uileaguedonate", "image_gift"));
  EXPECT_EQ(control("uileaguedonate", "slider_donate").slider(), 2);
  // 3 is more than the two donations left, so the figures are those for two. The cost of 60 covers
  // the second and third together, and 90 owned of 100 shows that the first took 10.
  play("slide uileaguedonate slider_donate 3");
  for (const auto& [name, words] : {std::pair("text_cost", "60"),
                                    {"text_addcontri", "240"},
                                    {"text_times", "2/3"},
                                    {"text_donatetimes", "2"},
                                    {"text_own", "90"}})
    EXPECT_EQ(text("uileaguedonate", name), words);

  // More donations than the limit of 3 are shown as none left, not as a negative number.
  arrive<LeagueDonateTimeResG2C>([](auto& ntf) { ntf.set_donatetimes(5); });
  EXPECT_FALSE(control("uileaguedonate", "button_donate").isEnabled());
  EXPECT_EQ(text("uileaguedonate", "text_times"), "0/3");
}

TEST_F(Welfare, ADonationInGoldIsThatWhichWasAskedAbout) {
  joinAs(kMember);
  // The purse holds the price of one.
  play("give 4 100\ngive 3 15\nwait 0.2");
  uileaguedonate::Instance().SetShow(true);
  play("slide uileaguedonate slider_donate 2\ntap uileaguedonate button_donate");
  // A refresh while the question is open must not alter the amount asked about: OK still sends 2.
  uileaguedonate::Instance().refresh();
  EXPECT_EQ(requests<LeagueDonateC2G>(), "");
  leaveUnanswered<LeagueDonateC2G>();
  // The second tap comes while the first donation is unanswered and is dropped, because the price
  // shown is out of date until the answer arrives.
  play("tap uimessagebox button_ok\ntap uileaguedonate button_donate");
  EXPECT_EQ(requests<LeagueDonateC2G>(), "donateaddtimes: 2") << "the next one is dearer than it shows";
  arrive<LeagueDonateG2C>([](auto& ack) { ack.set_result(kRefused); });
  // Even a refusal releases the button. One donation is within the purse and goes out without a
  // question, and the tap after it is held back again.
  play("tap uileaguedonate button_donate\ntap uileaguedonate button_donate");
  EXPECT_EQ(requests<LeagueDonateC2G>(), "donateaddtimes: 2|donateaddtimes: 1");
  // The hold lapses by itself after a while, otherwise a lost answer would block donations for
  // good.
  client->wait(3);
  play("tap uileaguedonate button_donate");
  EXPECT_EQ(sent<LeagueDonateC2G>().size(), 3u) << "an answer may never come";
}

TEST_F(Welfare, ADonationInGoldLapsesWithItsPriceOrItsDialog) {
  joinAs(kMember);
  play("give 4 100\nwait 0.2");
  uileaguedonate::Instance().SetShow(true);
  play("tap uileaguedonate button_donate\ntap uimessagebox button_cancel");

  play("tap uileaguedonate button_donate");
  // The count moves while the question is open, so its price no longer holds and OK must send
  // nothing.
  arrive<LeagueDonateTimeResG2C>([](auto& ntf) { ntf.set_donatetimes(1); });
  play("tap uimessagebox button_ok");

  play("tap uileaguedonate button_donate");
  // Closing the donation dialog withdraws the question too, so the OK that follows has no effect.
  uileaguedonate::Instance().SetShow(false);
  play("tap uimessagebox button_ok");
  EXPECT_EQ(requests<LeagueDonateC2G>(), "");
}

TEST_F(Welfare, AchievementsCountByPosition) {
  joinAs(kLeader);
  LeagueAchievementResM2C res;
  // Five entries go in, out of order, and four titles come out, since 99 is not a known
  // achievement.
  for (const auto& [id, value] : {std::pair(3, 0), {99, 1}, {4, 1}, {1, 5}, {2, 5}}) {
    LeagueAchievementData data = res.add_datas();
    data.set_achievementID(id);
    data.set_currentvalue(value);
  }
  const auto titles = [] {
    std::string all;
    for (const auto& item : control("uileagueachievement", "uilist_achievement").items())
      all += item->child("text_achievetitle")->GetText() + ",";
    return all;
  };
  arrive(res);
  EXPECT_EQ(titles(), "Deep Pockets,Undefeated,A Full Table,First Stone,");
  EXPECT_EQ(control("uileagueachievement", "uilist_achievement/0/slider_achievebar").slider(), 0.25);
  EXPECT_EQ(control("uileagueachievement", "uilist_achievement/3/slider_achievebar").slider(), 1);
  EXPECT_EQ(control("uileagueachievement", "uilist_function").rowCount(), 6);
  // Choosing a position narrows the list to the achievements that concern it, here from four to
  // two.
  play("tap uileagueachievement uilist_function/[Deputy]/toggle_function");
  EXPECT_EQ(titles(), "Deep Pockets,A Full Table,");
  EXPECT_EQ(text("uileagueachievement", "text_myaward"), "65");

  become(4);
  arrive(res);
  EXPECT_EQ(control("uileagueachievement", "uilist_function").rowCount(), 1);
  EXPECT_EQ(text("uileagueachievement", "text_myaward"), "40");
  // A plain member has nothing to see here, so the next answer closes the dialog instead of
  // filling it.
  become(kMember);
  arrive(res);
  EXPECT_FALSE(isShown("uileagueachievement"));
}

TEST_F(Welfare, TheCallCoolsDownInBothForms) {
  joinAs(kMember);
  enterCity();
  EXPECT_FALSE(isShown("uileaguecall"));
  // The call needs both the position and the city: first the city is there without the position,
  // then the position without the city.
  become(kOfficer);
  play("map 1\nwait 4");
  EXPECT_FALSE(isShown("uileaguecall"));
  enterCity();
  tellCoolDown(30, true);
  play("wait 10\ntap uileaguecall button_call");
  // 30 seconds less the 10 waited leave 20.
  EXPECT_EQ(text("uileaguecall", "text_time"), ZQCommon::getTimeStr(20));
  EXPECT_TRUE(toast("only just now"));

  play("tap uileaguecall button_reduce");
  EXPECT_EQ(requests<LeagueMusterChangeUIC2G>(), "{}");
  tellCoolDown(5, false);
  EXPECT_FALSE(sees("uileaguecall", "group_cd_common"));
  // Tapping during the cool-down only shows the remaining time for a moment. It is gone 1.7
  // seconds after the second tap, although just 3.7 of the 5 seconds have passed.
  play("tap uileaguecall button_call_common\nwait 2\ntap uileaguecall button_call_common");
  EXPECT_TRUE(sees("uileaguecall", "group_cd_common"));
  client->wait(1.7);
  EXPECT_FALSE(sees("uileaguecall", "group_cd_common"));
  EXPECT_EQ(requests<LeagueMusterReqC2G>(), "");
  // Now 5.7 seconds have passed since the cool-down of 5 was announced, so this tap is the first
  // to send a request.
  play("wait 2\ntap uileaguecall button_call_common");
  EXPECT_EQ(requests<LeagueMusterReqC2G>(), "{}");
}

TEST_F(Welfare, AMusterIsFollowedOnOK) {
  joinAs(kMember);
  // Both buttons are tried on the same muster, and the single recorded response must come from OK.
  for (const std::string button : {"cancel", "ok"}) {
    arrive<LeagueMusterReqG2C>([](auto& muster) {
      muster.set_position(kOfficer);
      muster.set_sponsorname("Linnet");
      // The message shows whole coordinates with the fraction cut off, so 12.5 reads as 12.
      muster.set_posx(12.5);
      muster.set_posy(7);
    });
    play(
        "await uimessagebox Officer Linnet calls the league to (12, 7). Go to Linnet?\ntap uimessagebox "
        "button_" +
        button);
  }
  EXPECT_EQ(requests<LeagueMusterResC2G>(), "{}");
}

TEST_F(Welfare, WhoDrinksOrTransmitsNeitherCallsNorFollows) {
  joinAs(kOfficer);
  for (const auto& [skill, refusal] : {std::pair<int, std::string>(ESkillType::Drink, "while you drink"),
                                       {ESkillType::Exptransmit, "pass on experience"}}) {
    channel(skill);
    for (const auto request : {&ZQLeague::reqMusterOther, &ZQLeague::reqResponseMuster}) {
      // Long enough for the previous refusal to leave the screen; otherwise the old toast would
      // satisfy the check for the new one.
      client->wait(6);
      EXPECT_FALSE(HeadlessUI::shows(screen("uinotification"), refusal));
      (model().*request)();
      EXPECT_TRUE(toast(refusal));
    }
  }
  // The last skill is still running, yet the cool-down is what gets reported, so it is looked at
  // before the skill.
  tellCoolDown(30, false);
  model().reqMusterOther();
  EXPECT_TRUE(toast("only just now"));
  EXPECT_EQ(requests<LeagueMusterReqC2G>() + requests<LeagueMusterResC2G>(), "");
}

// Derives from Welfare for enterCity, because the question dialog opens by itself only there.
class Quiz : public Welfare {};

TEST_F(Quiz, AQuestionIsALineInTheChatAndADialogAtTheBonfire) {
  joinAs(kMember);
  play("leaguequiz 1\nwait 0.2");
  EXPECT_FALSE(isShown("uiquestion"));
  const std::string line = lastChatLine();
  EXPECT_NE(line.find("leaguequestion:1"), std::string::npos);
  EXPECT_TRUE(line.ends_with(" Question 1: What lies beyond Willowbrook?"));
  // An unknown question adds no line to the chat.
  play("leaguequiz 77\nwait 0.2");
  EXPECT_EQ(lastChatLine(), line);

  enterCity();
  // The number shown counts the questions asked and is not the id: after 1 and 77 this one, with
  // id 2, is the third.
  play("leaguequiz 2\nawait uiquestion D.Linnet\nexpect Question 3\ntap uiquestion button_answer3");
  EXPECT_EQ(requests<AnswerQuestionReqC2G>(), "questionid: 2 answer: 3");
  EXPECT_TRUE(sees("uiquestion", "image_wrong3bg"));
  EXPECT_FALSE(sees("uiquestion", "image_right3bg"));
  EXPECT_FALSE(control("uiquestion", "button_answer1").isEnabled());

  // The next one comes before the dialog has closed.
  play("leaguequiz 1\nwait 3");
  EXPECT_TRUE(sees("uiquestion", "button_answer1"));
  EXPECT_FALSE(sees("uiquestion", "image_wrong3bg"));
  play("wait 20\ntap uiquestion button_answer2");
  EXPECT_EQ(text("uiquestion", "text_timeleft"), "0 s left");
  EXPECT_TRUE(toast("The time is up."));
  // An answer after the time is up is neither recorded nor sent.
  EXPECT_EQ(model().iAnswer, 0);
  client->wait(2);
  EXPECT_TRUE(isShown("uiquestion"));

  leaveUnanswered<AnswerQuestionReqC2G>();
  server().forget();
  play("leaguequiz 1\nwait 0.2\ntap uiquestion button_answer1\ntap uiquestion button_answer4");
  EXPECT_EQ(requests<AnswerQuestionReqC2G>(), "questionid: 1 answer: 1") << "only the first is judged";
}

TEST_F(Quiz, TheLinkLeadsToTheBonfireAndOpensTheQuestionThere) {
  joinAs(kMember);
  play("clock 2026-03-11 20:31\nleaguequiz 1\nwait 0.2");
  const auto touchLink = [] { ZQLinkManager::Instance().onTextLinkClick("leaguequestion:1"); };
  touchLink();
  // OK takes the player to the city but does not open the question on arrival; the link has to be
  // touched once more there.
  play("await uimessagebox at the bonfire\ntap uimessagebox button_ok\nwait 5\nlook\nexpect League City");
  EXPECT_FALSE(isShown("uiquestion"));
  touchLink();
  // The letter is put in front by the dialog; the option itself reads "A marsh".
  EXPECT_EQ(text("uiquestion", "text_b"), "B.A marsh");
}

TEST_F(Quiz, ARefusalKeepsTheScoreAndTheNextQuizStartsAfresh) {
  joinAs(kMember);
  enterCity();
  play("leaguequiz 1\nawait uiquestion A marsh\ntap uiquestion button_answer2\nwait 0.2");
  // The answer was already judged right. A late refusal must leave the question, the choice and
  // the count of 1 as they were.
  arrive<AnswerResultAckG2C>([](auto& ack) { ack.set_result(kRefused); });
  EXPECT_EQ(std::tuple(model().iQuestionID, model().iAnswer, model().iRightNum, model().bCorrect),
            std::tuple(1, 2, 1, true));
  // Quiz 0 marks the end, which closes the dialog. The next question then starts a new count from
  // 0.
  play("leaguequiz 2\nleaguequiz 0\nwait 2");
  EXPECT_TRUE(model().bQuestionEnd);
  EXPECT_FALSE(isShown("uiquestion"));

  arrive<QuestionNtfG2C>([](auto& ntf) {
    ntf.set_questionid(2);
    // Only one option is filled in. The question is still shown, and the incomplete options are
    // logged once.
    ntf.set_option1("Only one");
  });
  EXPECT_FALSE(model().bQuestionEnd);
  EXPECT_EQ(text("uiquestion", "text_answerright"), "Right answers: 0");
  EXPECT_EQ(logged("Type=1 QuesitonID: 2 options invalid"), 1);
}

}  // namespace
}  // namespace zq
