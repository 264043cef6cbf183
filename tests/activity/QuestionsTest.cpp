// The daily questions, and help with them.
#include <gmock/gmock.h>

#include "activity/ZQQuestion.h"
#include "activity/uidayquestion.h"
#include "common/Text.h"
#include "core/Random.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/chat_protocol.h"
#include "sample/servers/SampleQuestions.h"
#include "support/GameTables.h"
#include "support/SampleGameTest.h"

namespace zq {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

constexpr int kQuiz = 40001;

class QuestionsTest : public SampleGameTest {
 protected:
  // Leaves 0.4 seconds for the question to show, since a tap before that sends nothing. Called
  // again after some answers, it comes back to the same progress.
  void open() {
    SampleQuestions::Instance().open();
    client->wait(0.4);
  }
  static std::string text(const std::string& path) { return control("uidayquestion", path).GetText(); }
  // The number of the button that shows this answer.
  static std::string buttonOf(const std::string& answer) {
    // The answers are shuffled, so tests name the words and look up the button: words found in
    // text_c give 'c' - 'a' + 1 = 3. Do this before the tap when marks are checked later, as the
    // next question changes the texts.
    for (const char letter : {'a', 'b', 'c', 'd'})
      if (text(std::string("text_") + letter) == answer) return std::to_string(letter - 'a' + 1);
    return "none";
  }
  void choose(const std::string& answer) {
    play("tap uidayquestion button_answer" + buttonOf(answer));
    settle();
  }
  void offerHelp(int question, int result = 0) {
    HelpPreCheckAckG2C ack;
    ack.set_result(result);
    ack.set_questionid(question);
    ack.set_activityid(kQuiz);
    ack.set_targetid(Int64(7, 9));
    receive(ack);
  }
};

TEST_F(QuestionsTest, TheAnswerIsSentAndMarkedWhereverTheShufflePutsIt) {
  logIn({.level = 30});
  // The rolls pick by position from the answers still left: the third of 1 2 3 4 is 3, the third
  // of 1 2 4 is 4, the first of 1 2 is 1, and 2 remains.
  presetRolls({3, 3, 1, 1});
  EXPECT_THAT(ZQQuestion::getRandomAnswer(), ElementsAre(3, 4, 1, 2));

  open();
  EXPECT_EQ(text("text_right"), "0/0");
  const std::string isk = buttonOf("Isk");
  choose("Isk");
  const auto answer = sent<AnswerDayQuestionReqC2G>().at(0);
  // Isk goes out as 3, its own number in the question, whichever button showed it.
  EXPECT_THAT((std::array{answer.questionid(), answer.answer(), answer.activityid()}),
              ElementsAre(1, 3, kQuiz));
  EXPECT_TRUE(sees("uidayquestion", "image_right" + isk));
  EXPECT_FALSE(sees("uidayquestion", "image_wrong" + isk + "bg"));
  EXPECT_FALSE(control("uidayquestion", "button_answer1").isEnabled());
  EXPECT_EQ(text("text_right"), "1/1");
  EXPECT_EQ(text("text_number"), "Question 1");

  client->wait(1.1);
  EXPECT_EQ(text("text_number"), "Question 2");
  const std::string oak = buttonOf("Oaks");
  choose("Oaks");
  EXPECT_TRUE(sees("uidayquestion", "image_wrong" + oak + "bg"));
  EXPECT_EQ(text("text_right"), "1/2");
  EXPECT_EQ(text("uilist_item/0/text_num"), "130");

  // It resumes where it was left.
  uidayquestion::Instance().SetShow(false);
  open();
  EXPECT_EQ(text("text_right"), "1/2");
  EXPECT_EQ(text("uilist_item/0/text_num"), "130");
  choose("Seven");
  EXPECT_FALSE(sees("uidayquestion", "button_getbox"));
  client->wait(1.1);
  play("tap uidayquestion button_getbox");
  settle();
  EXPECT_TRUE(sees("uidayquestion", "text_haveget"));
  open();
  EXPECT_TRUE(sees("uidayquestion", "text_haveget"));
  EXPECT_FALSE(sees("uidayquestion", "button_getbox"));
  EXPECT_FALSE(sees("uidayquestion", "text_question"));
}

TEST_F(QuestionsTest, NoQuestionIsAnsweredBeforeItShows) {
  logIn({.level = 30});
  open();
  // Showing the panel again starts its opening over, so the tap right after it finds no question
  // yet.
  uidayquestion::Instance().show(kQuiz);
  play("tap uidayquestion button_answer1");
  client->wait(0.4);
  DayQuestionNtfG2C next;
  next.set_activityid(kQuiz);
  next.set_currentround(2);
  next.set_questionid(2);
  // The round changes while the old question is still up. A tap now must count for neither
  // question.
  receive(next);
  play("tap uidayquestion button_answer1");
  EXPECT_THAT(sent<AnswerDayQuestionReqC2G>(), IsEmpty());
}

TEST_F(QuestionsTest, AQuestionTakesOneAnswerAndARefusalJudgesNothing) {
  logIn({.level = 30});
  open();
  // No wait lies between the two taps, so the first has to lock the question at once.
  play("tap uidayquestion button_answer1\ntap uidayquestion button_answer2\nwait 1.4");
  EXPECT_EQ(sent<AnswerDayQuestionReqC2G>().size(), 1u);
  choose("Oaks");
  client->wait(1.1);
  AnswerDayQuestionAckG2C tooLate;
  tooLate.set_activityid(kQuiz);
  tooLate.set_answer(2);
  // The refusal names answer 2 while question 3 is up. It must not mark or lock that button, so
  // that Seven can still go out as the third request.
  tooLate.set_result(EDayQuestionResult::eDayQuestionResult_Invalid);
  receive(tooLate);
  EXPECT_TRUE(control("uidayquestion", "button_answer2").isEnabled());
  client->wait(1.1);
  EXPECT_EQ(text("text_number"), "Question 3");
  choose("Seven");
  EXPECT_EQ(sent<AnswerDayQuestionReqC2G>().size(), 3u);
}

TEST_F(QuestionsTest, AwardsAddUpByTheResultOfEachRound) {
  logIn();
  const auto rewards = [&](int total, int round, std::uint32_t record) {
    DayQuestionInitAckG2C ack;
    ack.set_activityid(kQuiz);
    ack.set_poolid(1);
    ack.set_totalround(total);
    ack.set_currentround(round);
    ack.set_record(record);
    receive(ack);
    return ZQQuestion::Instance().getQuestionData(kQuiz)->dicQuestionReward;
  };
  // Round 1 means that nothing is answered yet. Round 4 of 3 means that all are, and the record
  // holds one bit a round, 1 for right: 0b101 is right, wrong, right. Both records used here read
  // the same from either end, so the sums do not show which end is round 1.
  EXPECT_THAT(rewards(3, 1, 0), IsEmpty());
  EXPECT_THAT(rewards(3, 4, 0b101), ElementsAre(Pair(1, 330), Pair(2001, 2)));
  AnswerDayQuestionAckG2C tooLate;
  tooLate.set_activityid(kQuiz);
  tooLate.set_result(EDayQuestionResult::eDayQuestionResult_Invalid);
  receive(tooLate);
  EXPECT_THAT(ZQQuestion::Instance().getQuestionData(kQuiz)->dicQuestionReward,
              ElementsAre(Pair(1, 330), Pair(2001, 2)));
  // With INT_MAX rounds the sum must stop where the rewards end; a loop up to the claimed round
  // would run on, and one more than it would overflow.
  EXPECT_THAT(rewards(INT_MAX, INT_MAX, 0b010), ElementsAre(Pair(1, 210), Pair(3, 5)));
}

TEST_F(QuestionsTest, TheTimeLeftIsThatOfTheSlotThatHoldsNow) {
  start(packTablesOverSample(
      "quizslots",
      {{"activity/dayactivity", "iActivityID,listStrTimeSlot\n40001,12:00-12:30;20.00~20.30\n5,\n"}}));
  logIn({.level = 30});
  // Time runs to the end of a slot, even before it starts: 11:00 to 12:30 is 5400 seconds. Between
  // slots it runs to the first one of the next day: 15:00 to 12:30 is 77400, though 20.00 is still
  // to come. Activity 5 has no slot and 6 no row, and both count to 22:00: 3600 from 21:00, 82800
  // from 23:00.
  const struct {
    const char* clock;
    int activity, left;
  } cases[] = {{"11:00:00", kQuiz, 5400}, {"12:10:30", kQuiz, 1170}, {"15:00:00", kQuiz, 77400},
               {"20:10:00", kQuiz, 1200}, {"21:00:00", 5, 3600},     {"23:00:00", 6, 82800}};
  for (const auto& [clock, activity, left] : cases) {
    play(std::string("clock 2026-03-12 ") + clock);
    settle();
    EXPECT_NEAR(ZQQuestionData::getInitLeftTime(activity), left, 1) << clock;
  }
  play("clock 2026-03-13 12:29:55");
  open();
  // Five seconds were left at the opening. The 0.4 in open() and these 2 leave 2.6, rounded up to
  // 3; the next wait passes the end and the panel closes by itself.
  client->wait(2);
  EXPECT_EQ(text("text_time"), "00:00:03");
  client->wait(3);
  EXPECT_FALSE(isShown("uidayquestion"));
}

TEST_F(QuestionsTest, HelpIsAskedOnceAndOnlyInALeague) {
  logIn({.level = 30});
  open();
  EXPECT_EQ(text("text_yellow"), "Ask the league (0/1)");
  // 999 is not a known question, so nothing is sent. The tap sends nothing either, as the role has
  // no league yet.
  ZQQuestion::Instance().reqAskForHelp(999, kQuiz, role().id);
  play("tap uidayquestion button_yellow");
  settle();
  EXPECT_TRUE(isShown("uileaguecreate"));
  EXPECT_THAT(sent<SayReqC2G>(), IsEmpty());

  play("league");
  settle();
  play("tap uidayquestion button_yellow\ntap uidayquestion button_yellow");
  EXPECT_TRUE(toast("You have asked your league."));
  ASSERT_EQ(sent<SayReqC2G>().size(), 1u);
  const ChatMsgData said = sent<SayReqC2G>().at(0).data();
  EXPECT_THAT(said.text(), testing::HasSubstr(formatText("dayquestion:1:40001:%d>", role().id)));
  EXPECT_EQ(said.channel(), EChatChannel::EChatChannel_League);
  EXPECT_EQ(said.functionopt(), kQuiz);
  client->wait(3);
  EXPECT_EQ(text("text_answer"), "Linnet says: Isk");
  play("tap uidayquestion button_yellow");
  EXPECT_TRUE(isShown("uichatmain"));

  choose("Isk");
  client->wait(1.1);
  EXPECT_EQ(text("text_answer"), "");
  EXPECT_TRUE(control("uidayquestion", "button_yellow").isGray());
  play("tap uidayquestion button_yellow");
  EXPECT_TRUE(toast("You can't ask for help again"));

  HelpAnswerSuccessNtfG2C late;
  late.set_playername("<b>Rook");
  late.set_questionid(1);
  // Help for question 1 still shows when question 2 is up. Answer 5 is outside the four, so the
  // second message leaves the text of the first; the order of the two matters.
  for (const int answer : {2, 5}) {
    late.set_answer(answer);
    receive(late);
    EXPECT_EQ(text("text_answer"), defuse("<b>Rook") + " says: Orrin");
  }
}

TEST_F(QuestionsTest, ACallForHelpIsRememberedByTheServer) {
  logIn({.level = 30});
  open();
  DayQuestionInitAckG2C ack;
  ack.set_activityid(kQuiz);
  ack.set_totalround(3);
  ack.set_currentround(2);
  ack.set_questionid(2);
  ack.set_helpnum(5);
  ack.set_helptimes(1);
  for (const auto& [asked, label] : {std::pair{1, "See who answers"}, {0, "Ask the league (1/5)"}}) {
    ack.set_haveasked(asked);
    receive(ack);
    EXPECT_EQ(text("text_yellow"), label);
  }
}

TEST_F(QuestionsTest, AHelperTriesAgainUntilRightAndKeepsTheOwnRounds) {
  logIn({.level = 30});
  open();
  offerHelp(999);
  offerHelp(2, 1);
  EXPECT_FALSE(isShown("uiquestionhelp"));
  ZQQuestion::Instance().reqHelpPreCheck(2, kQuiz, Int64(7, 9).value());
  settle();
  EXPECT_EQ(control("uiquestionhelp", "text_d").GetText(), "Willows");
  // The helper's answers are not shuffled: button 3 sends answer 3. A wrong one can be followed by
  // another try after about a second.
  play("tap uiquestionhelp button_answer3");
  settle();
  const auto help = sent<HelpAnswerReqC2M>().at(0);
  EXPECT_EQ(help.targetid(), Int64(7, 9));
  EXPECT_THAT((std::array{help.questionid(), help.answer(), help.activityid()}), ElementsAre(2, 3, kQuiz));
  EXPECT_TRUE(sees("uiquestionhelp", "image_wrong3"));
  client->wait(1.1);
  play("tap uiquestionhelp button_answer4");
  settle();
  EXPECT_TRUE(sees("uiquestionhelp", "image_right4"));
  client->wait(2);
  EXPECT_FALSE(isShown("uiquestionhelp"));
  EXPECT_EQ(ZQQuestion::Instance().getQuestionData(kQuiz)->iCurQuestionId, 1);

  using Result = EDayQuestionHelpResult;
  // The sample server has to stay silent here: offerHelp gives the reply, and a second one could
  // open the panel again after the result has closed it.
  leaveUnanswered<HelpPreCheckReqC2M>();
  for (const auto& [result, stays] : {std::pair{Result::eDayQuestionHelpResult_NoHelpTime, true},
                                      {Result::eDayQuestionHelpResult_AnswerByOther, false},
                                      {Result::eDayQuestionHelpResult_WrongQuestion, false}}) {
    ZQQuestion::Instance().reqHelpPreCheck(2, kQuiz, Int64(7, 9).value());
    offerHelp(2);
    HelpAnswerAckG2C ack;
    ack.set_result(result);
    receive(ack);
    client->wait(0.5);
    EXPECT_EQ(isShown("uiquestionhelp"), stays) << result;
  }
}

}  // namespace
}  // namespace zq
