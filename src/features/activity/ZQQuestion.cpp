/*
 * Keeps one record of progress for each activity as the server reports it, and drives two dialogs
 * from it: uidayquestion for the player's own quiz, uiquestionhelp for a question on which another
 * player wants help. The requests change no record; that is left to the handlers of the server's
 * messages. An init message fills the record, a question notice moves it to the next round, and an
 * answer's acknowledgement brings in the new results. In the handlers the order matters, since
 * rewards are summed from the results and the pool already stored.
 */
#include "activity/ZQQuestion.h"

#include "activity/ZQCsvDayquestion.h"
#include "activity/uidayquestion.h"
#include "activity/uiquestionhelp.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "common/Text.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr double kMarkSeconds = 1;  // for which a last answer stays in sight

// Rounds, and counts of them, from the server.
int bounded(int round) { return std::clamp(round, 0, ZQQuestionData::MaxRound + 1); }

}  // namespace

// The throttle goes with the data, so that a wait begun earlier does not hold back the first call
// for help afterwards.
void ZQQuestion::reset() {
  dicQuestionData.clear();
  _helpAsked.clear();
}

// Looks up without creating, unlike the handlers, whose operator[] adds a record at the first
// message. The pointer stays good while other activities are added, but not past reset.
const ZQQuestionData* ZQQuestion::getQuestionData(int activity) const {
  const auto at = dicQuestionData.find(activity);
  return at == dicQuestionData.end() ? nullptr : &at->second;
}

std::array<int, 4> ZQQuestion::getRandomAnswer() {
  std::array answers = {1, 2, 3, 4};
  // Each step draws one of the numbers not yet placed and rotates it to the front of them, keeping
  // the rest in order. If the third is drawn first, 1 2 3 4 becomes 3 1 2 4, and the next step
  // draws from 1 2 4.
  for (auto next = answers.begin(); next != answers.end(); ++next) {
    const auto drawn = next + randomInt(1, static_cast<int>(answers.end() - next)) - 1;
    std::rotate(next, drawn, drawn + 1);
  }
  return answers;
}

void ZQQuestion::reqDayQuestion(int activity) {
  DayQuestionReqC2G req;
  req.set_activityid(activity);
  send(req);
}

void ZQQuestion::onDayQuestionInitAckG2C(const DayQuestionInitAckG2C& msg) {
  ZQQuestionData& data = dicQuestionData[msg.activityid()];
  // Held to MaxRound because each round needs its own bit in the record.
  data.iTotalRound = std::clamp(msg.totalround(), 0, ZQQuestionData::MaxRound);
  data.iRightNum = bounded(msg.rightnum());
  data.iHelpnNum = msg.helpnum();
  data.iHelpTimes = msg.helptimes();
  data.iPoolId = msg.poolid();
  data.iRecord = msg.record();
  data.iFinalAward = msg.finalaward();
  // May go one past MaxRound, unlike the total: after 32 rounds of 32, the value 33 has to survive
  // to say that all are answered.
  data.iCurRound = bounded(msg.currentround());
  data.iCurQuestionId = msg.questionid();
  // Needs iTotalRound from above, and has to precede the rewards, which read the results it
  // stores.
  data.setQuestionResult(data.iRecord);
  // The current round is still open, so only those before it have paid: at round 4, rounds 1 to 3
  // are summed, and at round 1 none.
  data.setTotalQuestionReward(data.iCurRound - 1);
  // The seconds left are turned into a moment on the client's clock, from which getLeftTime can
  // count down by itself.
  data.iLeftTime = ZQQuestionData::getInitLeftTime(msg.activityid()) + playTime();
  data.bHaveAsked = msg.haveasked() == 1;

  uidayquestion& quiz = uidayquestion::Instance();
  quiz.startUpdateFinishTimer();
  quiz.initQuestionState();
  quiz.delayShowQuestion(0);
  quiz.refresQuestionReward();
}

void ZQQuestion::onDayQuestionNtfG2C(const DayQuestionNtfG2C& msg) {
  ZQQuestionData& data = dicQuestionData[msg.activityid()];
  data.iCurRound = bounded(msg.currentround());
  data.iCurQuestionId = msg.questionid();
  // The mark belongs to a single question, so a new one starts without it.
  data.bHaveAsked = false;
  // Here the configured delay applies, whereas the init message shows its question at once.
  uidayquestion::Instance().delayShowQuestion(ZQConfig::Instance().fDayQuestionDelayTime);
}

void ZQQuestion::reqAnswerDayQuestion(int question, int activity, int answer) {
  AnswerDayQuestionReqC2G req;
  req.set_questionid(question);
  req.set_answer(answer);
  req.set_activityid(activity);
  send(req);
}

void ZQQuestion::onAnswerDayQuestionAckG2C(const AnswerDayQuestionAckG2C& msg) {
  // Right and wrong are both valid judgements and go on below. Any other result is an error: it is
  // reported, and the record stays as it was.
  const bool right = msg.result() == EDayQuestionResult::eDayQuestionResult_Success;
  if (!right && msg.result() != EDayQuestionResult::eDayQuestionResult_Wrong)
    return notifyResult(EDayQuestionResult::members(), msg.result());
  ZQQuestionData& data = dicQuestionData[msg.activityid()];
  data.iRecord = msg.record();
  data.setQuestionResult(data.iRecord);
  // The current round has now been answered, so it is included, which it is not after an init
  // message.
  data.setTotalQuestionReward(data.iCurRound);
  // Counted on here between init messages, which set the number outright.
  if (right) ++data.iRightNum;

  uidayquestion& quiz = uidayquestion::Instance();
  quiz.refreshQuestionContent(msg.answer(), msg.result(), data.iCurRound);
  quiz.refresQuestionReward();
  // After the last round the marked answer stays for a second: round 10 of 10 waits, round 9 of 10
  // does not.
  quiz.delayHideQuestion(data.iCurRound >= data.iTotalRound ? kMarkSeconds : 0, data.iCurRound);
}

void ZQQuestion::reqFetchFinalAward(int activity) {
  FetchFinalAwardReqC2G req;
  req.set_activityid(activity);
  send(req);
}

void ZQQuestion::onFetchFinalAwardAckG2C(const FetchFinalAwardAckG2C& msg) {
  if (msg.result() == ESysErrorType::ESuccess) uidayquestion::Instance().buttonGetBoxActive(false);
}

// ---- help

void ZQQuestion::reqAskForHelp(int question, int activity, std::int64_t asker) {
  const auto link = ZQLinkManager::createDayQuestion(question, activity, asker);
  // The order of the tests matters: the throttle is asked only when there is a link to post, the
  // message is sent only if the throttle agrees, and success is announced only if the chat
  // accepted it.
  if (link && !link->richtext.empty() && _helpAsked.atLeast(Throttle::kAnswerWait) &&
      ZQChat::Instance().sendMsgUserChat(EChatChannel::EChatChannel_League, link->richtext, {}, std::nullopt,
                                         EChatFunction::eChatFunction_DayQuestionHelp, activity))
    notify("uidayquestion_ask_help_success");
}

void ZQQuestion::onHelpTimesNtfG2C(const HelpTimesNtfG2C& msg) {
  // The server has counted the call, so there is no longer an answer to wait for.
  _helpAsked.clear();
  ZQQuestionData& data = dicQuestionData[msg.activityid()];
  data.iHelpTimes = msg.helptimes();
  data.bHaveAsked = true;
  uidayquestion::Instance().refreshHelperBtnText();
}

void ZQQuestion::onHelpAnswerSuccessNtfG2C(const HelpAnswerSuccessNtfG2C& msg) {
  notify("uidayquestion_helper_answer_tips", defuse(msg.playername()));
  uidayquestion::Instance().refreshHelperAnswer(msg.playername(), msg.questionid(), msg.answer());
}

void ZQQuestion::reqHelpPreCheck(int question, int activity, std::int64_t asker) {
  HelpPreCheckReqC2M req;
  req.set_questionid(question);
  req.set_activityid(activity);
  req.set_targetid(Int64(asker));
  send(req);
}

void ZQQuestion::onHelpPreCheckAckG2C(const HelpPreCheckAckG2C& msg) {
  if (msg.result() != ESysErrorType::ESuccess) return notify("uidayquestion_helper_other_answer");
  // The number comes from a link that another player wrote.
  if (!ZQCsvDayquestionManager::Instance().getDataByID(msg.questionid()))
    return notify("uidayquestion_helper_wrong_question");
  // This may create a record for an activity whose quiz the helper has not opened. Only the help
  // fields are written, so the helper's own progress in the same activity is untouched.
  ZQQuestionData& data = dicQuestionData[msg.activityid()];
  data.iHelpQuestionId = msg.questionid();
  data.iHelpActivityId = msg.activityid();
  data.iHelpTargetId = msg.targetid().value();
  uiquestionhelp::Instance().show(data);
}

void ZQQuestion::reqHelpAnswer(std::int64_t asker, int question, int activity, int answer) {
  HelpAnswerReqC2M req;
  req.set_targetid(Int64(asker));
  req.set_questionid(question);
  req.set_answer(answer);
  req.set_activityid(activity);
  send(req);
}

void ZQQuestion::onHelpAnswerAckG2C(const HelpAnswerAckG2C& msg) {
  uiquestionhelp& help = uiquestionhelp::Instance();
  // A right or wrong answer is first marked in the dialog. A right one closes it after a second,
  // while a wrong one leaves it open and refreshes the answers after that time. The last two cases
  // leave nothing to answer, so they close at once.
  switch (msg.result()) {
    case EDayQuestionHelpResult::eDayQuestionHelpResult_Success:
      notify("uidayquestion_answer_success");
      help.refreshAnswerState(msg.answer(), msg.result());
      return help.delayCloseUITimer(kMarkSeconds);
    case EDayQuestionHelpResult::eDayQuestionHelpResult_WrongAnswer:
      notify("uidayquestion_helper_wrong");
      help.refreshAnswerState(msg.answer(), msg.result());
      return help.delayTimerRefreshAnswer(kMarkSeconds);
    case EDayQuestionHelpResult::eDayQuestionHelpResult_AnswerByOther:
      notify("uidayquestion_helper_other_answer");
      return help.close();
    case EDayQuestionHelpResult::eDayQuestionHelpResult_WrongQuestion:
      notify("uidayquestion_helper_wrong_question");
      return help.close();
  }
}

}  // namespace zq
