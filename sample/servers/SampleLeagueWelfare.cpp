// What the sample league does together: welfare, musters and the quiz.
#include "core/ZQConstants.h"
#include "league/ZQCsvLeaguedonate.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "protocol/other_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleLeague.h"
#include "sample/servers/SampleServer.h"
#include "ui/ZQCsvOpenui.h"

namespace zq {
namespace {

constexpr int kFightActivity = 1, kWarActivity = 2, kLeagueShop = 220;
constexpr int kSignInOffer = 20, kSignInWait = 3600, kSalary = 300;
constexpr int kMusterCoolDown = 60, kAnswerTime = 20, kRightAnswer = 2;

// Finds the dialog's row by walking the table, whose csv indices run from 1 up to and including
// the count. The first match is sent; an unknown dialog sends nothing.
void open(std::string_view dialog, std::optional<int> parameter = std::nullopt) {
  auto& table = ZQCsvOpenuiManager::Instance();
  for (int i = 1; i <= table.getDatasCount(); ++i) {
    const auto* row = table.getDataByCsvIndex(i);
    if (row->strUIName != dialog) continue;
    OpenUINtfG2C ntf;
    ntf.set_id(row->iID);
    if (parameter) ntf.set_param(*parameter);
    return HeadlessServer::Instance().send(ntf);
  }
}

}  // namespace

void SampleLeague::serveWelfare() {
  on([this](const GetLeagueActivityDataReqC2G&) {
    GetLeagueActivityDataAckG2C ack;
    ack.set_signin(_signIns);
    // Never negative, and cut to whole seconds. With the next sign-in due at 5000 and the clock at
    // 4999.5 the client is told 0, yet perform() still refuses for that last half second.
    ack.set_lefttime(static_cast<int>(std::max(_nextSignIn - SampleServer::Instance().now(), 0.0)));
    send(ack);
  });
  on([this](const PerformLeagueActivityReqC2G& req) {
    PerformLeagueActivityAckG2C ack;
    ack.set_errorcode(perform(req.activity()) ? ESysErrorType::ESuccess : SampleItems::kRefused);
    send(ack);
  });
  // The verdict is dropped because perform() sends the achievements itself.
  on([this](const LeagueAchievementReqC2M&) { perform(ZQLeague::AchievementID); });
  on([this](const LeagueDonateC2G& req) {
    // Adds up the rows of the donations asked for without touching any state. After 2 donations, a
    // request for 3 more sums rows 3, 4 and 5; if there is no row 5, it settles for two and
    // charges for those.
    int cost = 0, gain = 0, times = _donations;
    while (times - _donations < req.donateaddtimes()) {
      const auto* row = ZQCsvLeaguedonateManager::Instance().getDataByDonateTimes(times + 1);
      if (!row) break;
      ++times;
      cost += row->iLockGoldSpend;
      gain += row->iConGet;
    }
    LeagueDonateG2C ack;
    // Paying comes last in the test and _donations moves only afterwards, so a failed payment
    // leaves everything as it was. A request for zero or fewer never enters the loop and is
    // refused here.
    if (times > _donations && payLockGold(cost)) {
      ack.set_donatetimes(_donations = times);
      addOffer(gain);
    } else {
      ack.set_result(SampleItems::kRefused);
    }
    send(ack);
  });

  on([](const LeagueMusterReqC2G&) {
    send(LeagueMusterReqAckG2C());
    LeagueMusterCoolDownG2C coolDown;
    coolDown.set_time(kMusterCoolDown);
    coolDown.set_uiopen(true);
    send(coolDown);
  });
  on([this](const AnswerQuestionReqC2G& req) {
    AnswerResultAckG2C ack;
    // An answer at the very last moment still counts. A late one is told so, without the question
    // or a score.
    if (SampleServer::Instance().now() > _answerEnd) {
      ack.set_result(ESysErrorType::ELeagueQuestion_TimeUp);
      return send(ack);
    }
    ack.set_questionid(req.questionid());
    ack.set_answer(req.answer());
    ack.set_correct(req.answer() == kRightAnswer);
    // correct() adds 1 or 0 to the running total, which the next question reports as well.
    ack.set_rightnum(_rightAnswers += ack.correct());
    send(ack);
  });
}

// False means refused, which only signing in and the salary can be. An activity without a case
// here does nothing and counts as done.
bool SampleLeague::perform(int activity) {
  const double now = SampleServer::Instance().now();
  switch (activity) {
    case kFightActivity:
      open("uileaguefight");
      break;
    case kWarActivity:
      open("uileaguewar");
      break;
    case ZQLeague::RedPacketActivityID:
      open("uiredpacketmain");
      break;
    case ZQLeague::ShopActivityID:
      open("uishop", kLeagueShop);
      break;
    case ZQLeague::SignActivityID:
      // Needs both a sign-in left and the hour since the last one to have passed.
      if (_signIns == 0 || now < _nextSignIn) return false;
      --_signIns;
      _nextSignIn = now + kSignInWait;
      addOffer(kSignInOffer);
      break;
    case ZQLeague::SalaryActivityID:
      // The exchange returns the old value, so the first call sees false and pays, and each later
      // one sees true and is refused.
      if (std::exchange(_salaryPaid, true)) return false;
      role().give(ZQConstants::MoneyItemID, kSalary);
      break;
    case ZQLeague::AchievementID: {
      LeagueAchievementResM2C res;
      for (const int value : {state.data().memnum(), _donations, 0, 1}) {
        LeagueAchievementData data = res.add_datas();
        // The size is read after the entry was added, so the ids run from 1 to 4 in the order of
        // the values above.
        data.set_achievementID(res.datas().size());
        data.set_currentvalue(value);
      }
      send(res);
    }
  }
  return true;
}

void SampleLeague::addQuizLines(Terminal& terminal) {
  terminal.add("leaguequiz QUESTION", "the bonfire's quiz asks it; B is right, and 0 ends the quiz",
               [this](int question) {
                 if (question == 0) {
                   // Clears the score as well, so the next question is round 1 of a new quiz.
                   _round = _rightAnswers = 0;
                   return send(QuestionEndNtfG2C());
                 }
                 // Kept with its fraction, while the client gets whole seconds: asked at 100.7,
                 // the question closes at 120.7 here and at 120 there, so an answer given in time
                 // by the client's clock is not late.
                 _answerEnd = SampleServer::Instance().now() + kAnswerTime;
                 QuestionNtfG2C ntf;
                 ntf.set_questionid(question);
                 ntf.set_option1("Rook");
                 // The second option, which is the one that kRightAnswer accepts, names the
                 // current leader.
                 ntf.set_option2(state.data().leadername());
                 ntf.set_option3("Tansy");
                 ntf.set_option4("Linnet");
                 ntf.set_round(++_round);
                 ntf.set_answerendtime(Int64(static_cast<std::int64_t>(_answerEnd)));
                 ntf.set_leaguerightnum(_rightAnswers);
                 send(ntf);
               });
}

}  // namespace zq
