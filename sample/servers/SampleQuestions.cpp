/*
 * Runs a quiz of kRounds questions and holds the player's progress in it. An answer goes to judge,
 * which marks it in _record, pays the round's award and then either announces the next question or
 * completes the activity. After the last answer _round is 4, one past the end, and that is what
 * makes the final award due. The two requests about helping others are answered on the spot and
 * leave this progress alone.
 */
#include "sample/servers/SampleQuestions.h"

#include <bit>

#include "activity/ZQCsvDayquestion.h"
#include "activity/ZQCsvQuestionaward.h"
#include "activity/activity.enums.h"
#include "chat/ZQLinkManager.h"
#include "csvtable/Columns.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/other_protocol.h"
#include "sample/servers/SampleActivities.h"
#include "sample/servers/SampleChat.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleQuestions>("questions");

constexpr int kActivity = ZQQuestionActivityId::DayQuestion, kOpenUI = 24004, kPool = 1;
constexpr int kLinnetsQuestion = 4;
constexpr double kLinnetThinks = 2;

// The question of a round has the round's number.
int rightAnswer(int question) {
  const auto* row = ZQCsvDayquestionManager::Instance().getDataByID(question);
  // 0 stands for a question that has no row.
  return row ? row->iRightAnswer : 0;
}

const ZQCsvQuestionaward* awardOf(int round) {
  return ZQCsvQuestionawardManager::Instance().getDataByPoolID_Round(kPool, round);
}

}  // namespace

void SampleQuestions::serve() {
  SampleActivities::Instance().scripts[kActivity] = [this] { open(); };
  on([this](const DayQuestionReqC2G& req) {
    DayQuestionInitAckG2C ack;
    ack.set_activityid(req.activityid());
    ack.set_totalround(kRounds);
    // Each right answer is one bit: with rounds 1 and 3 right, _record is 5 and the count is 2.
    ack.set_rightnum(std::popcount(_record));
    ack.set_helpnum(kHelps);
    ack.set_helptimes(_helps);
    ack.set_poolid(kPool);
    ack.set_record(_record);
    ack.set_finalaward(_fetched);
    ack.set_currentround(_round);
    // When all is answered _round is 4, but the question named stays 3.
    ack.set_questionid(std::min(_round, kRounds));
    ack.set_haveasked(_asked);
    send(ack);
  });
  on([this](const AnswerDayQuestionReqC2G& req) { judge(req.questionid(), req.answer()); });
  on([this](const FetchFinalAwardReqC2G&) {
    // The exchange runs only when the rounds are over, so a claim made too early doesn't use up
    // the award. A second claim finds _fetched set and is refused.
    const bool due = _round > kRounds && !std::exchange(_fetched, true);
    FetchFinalAwardAckG2C ack;
    ack.set_result(due ? ESysErrorType::ESuccess : SampleItems::kRefused);
    send(ack);
    if (const auto* last = awardOf(kRounds); due && last)
      role().give(last->iFinalAwardItem, last->iFinalAwardItemNum);
  });
  on([](const HelpPreCheckReqC2M& req) {
    HelpPreCheckAckG2C ack;
    ack.set_questionid(req.questionid());
    ack.set_activityid(req.activityid());
    ack.set_targetid(req.targetid());
    send(ack);
  });
  on([](const HelpAnswerReqC2M& req) {
    HelpAnswerAckG2C ack;
    ack.set_answer(req.answer());
    ack.set_result(req.answer() == rightAnswer(req.questionid())
                       ? EDayQuestionHelpResult::eDayQuestionHelpResult_Success
                       : EDayQuestionHelpResult::eDayQuestionHelpResult_WrongAnswer);
    send(ack);
  });
}

void SampleQuestions::addLines(Terminal& terminal) {
  terminal.add("questionhelp", "Linnet asks the league for help with hers", [] {
    if (const auto link = ZQLinkManager::createDayQuestion(kLinnetsQuestion, kActivity, SampleWorld::kLinnet))
      send(SampleChat::lineOf(SampleWorld::kLinnet, EChatChannel::EChatChannel_League, link->richtext));
  });
}

void SampleQuestions::open() const {
  OpenUINtfG2C ntf;
  ntf.set_id(kOpenUI);
  ntf.set_param(kActivity);
  send(ntf);
}

void SampleQuestions::judge(int question, int answer) {
  // Only the current question counts. The same answer sent twice is dropped the second time, with
  // no reply and no award.
  if (_round > kRounds || question != _round) return;
  const bool right = answer == rightAnswer(question);
  // Round 1 has bit 0. A wrong answer leaves its bit clear.
  _record |= std::uint32_t{right} << (_round - 1);
  AnswerDayQuestionAckG2C ack;
  ack.set_activityid(kActivity);
  ack.set_record(_record);
  ack.set_result(right ? EDayQuestionResult::eDayQuestionResult_Success
                       : EDayQuestionResult::eDayQuestionResult_Wrong);
  ack.set_answer(answer);
  send(ack);
  if (const auto* award = awardOf(_round)) {
    // Items and counts are parallel columns, and position moves on even past an item of 0, which
    // keeps them in step: items 0 and 12 with counts 5 and 7 give seven of item 12.
    int position = 0;
    for (const int item : right ? award->listIRightItem : award->listIWrongItem)
      if (const int count = entryOf(right ? award->listIRightItemNum : award->listIWrongItemNum, ++position);
          item != 0)
        role().give(item, count);
  }

  _asked = false;
  // After the last round there is no next question to announce, so the activity is completed
  // instead.
  if (++_round > kRounds) return SampleActivities::Instance().complete(kActivity);
  DayQuestionNtfG2C next;
  next.set_activityid(kActivity);
  next.set_currentround(_round);
  next.set_questionid(_round);
  send(next);
}

void SampleQuestions::help() {
  _asked = true;
  HelpTimesNtfG2C times;
  times.set_activityid(kActivity);
  times.set_helptimes(++_helps);
  send(times);
  HelpAnswerSuccessNtfG2C answered;
  answered.set_playername("Linnet");
  answered.set_questionid(_round);
  // Looked up for the round in play at the time of the call, so the help given is the right
  // answer.
  answered.set_answer(rightAnswer(_round));
  send(answered, kLinnetThinks);
}

}  // namespace zq
