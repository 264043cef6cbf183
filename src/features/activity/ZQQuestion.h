#pragma once

#include <cstdint>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQQuestion final : public Singleton<ZQQuestion> {
 public:
  void reset();
  void reqHelpPreCheck(int question, int activity, std::int64_t asker);

  void onDayQuestionNtfG2C(const DayQuestionNtfG2C& msg);
  void onFetchFinalAwardAckG2C(const FetchFinalAwardAckG2C& msg);
  void onHelpAnswerAckG2C(const HelpAnswerAckG2C& msg);
  void onHelpAnswerSuccessNtfG2C(const HelpAnswerSuccessNtfG2C& msg);
  void onAnswerDayQuestionAckG2C(const AnswerDayQuestionAckG2C& msg);
  void onDayQuestionInitAckG2C(const DayQuestionInitAckG2C& msg);
  void onHelpTimesNtfG2C(const HelpTimesNtfG2C& msg);
  void onHelpPreCheckAckG2C(const HelpPreCheckAckG2C& msg);
};
