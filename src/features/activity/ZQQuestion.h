// The daily questions: a round at a time with four answers each, and calls for help to the league. The server
// chooses, judges and pays.
#pragma once

#include <array>
#include <cstdint>
#include <map>

#include "activity/ZQQuestionData.h"
#include "common/Singleton.h"
#include "core/Throttle.h"
#include "protocol/activity_protocol_fwd.h"

namespace zq {

class ZQQuestion final : public Singleton<ZQQuestion> {
 public:
  void reset();

  std::map<int, ZQQuestionData> dicQuestionData;  // by activity
  // Null until the server has told of the activity.
  const ZQQuestionData* getQuestionData(int activity) const;

  // An answer is 1 to 4, for the columns A to D of its question. Here are all four, shuffled.
  static std::array<int, 4> getRandomAnswer();
  void reqDayQuestion(int activity);
  void reqAnswerDayQuestion(int question, int activity, int answer);
  void reqFetchFinalAward(int activity);
  void onDayQuestionInitAckG2C(const DayQuestionInitAckG2C& msg);
  void onDayQuestionNtfG2C(const DayQuestionNtfG2C& msg);
  void onAnswerDayQuestionAckG2C(const AnswerDayQuestionAckG2C& msg);
  void onFetchFinalAwardAckG2C(const FetchFinalAwardAckG2C& msg);

  // ---- asking for help
  void reqAskForHelp(int question, int activity, std::int64_t asker);
  void onHelpTimesNtfG2C(const HelpTimesNtfG2C& msg);
  void onHelpAnswerSuccessNtfG2C(const HelpAnswerSuccessNtfG2C& msg);

  // ---- giving it
  void reqHelpPreCheck(int question, int activity, std::int64_t asker);
  void reqHelpAnswer(std::int64_t asker, int question, int activity, int answer);
  void onHelpPreCheckAckG2C(const HelpPreCheckAckG2C& msg);
  void onHelpAnswerAckG2C(const HelpAnswerAckG2C& msg);

 private:
  Throttle _helpAsked;  // a second call would use up another of the day's, and be posted too
};

}  // namespace zq
