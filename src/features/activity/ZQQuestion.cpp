#include "activity/ZQQuestion.h"

#include "common/NotBuilt.h"

void ZQQuestion::reset() { NOT_BUILT; }
void ZQQuestion::onDayQuestionNtfG2C(const DayQuestionNtfG2C&) { NOT_BUILT; }
void ZQQuestion::onFetchFinalAwardAckG2C(const FetchFinalAwardAckG2C&) { NOT_BUILT; }
void ZQQuestion::onHelpAnswerAckG2C(const HelpAnswerAckG2C&) { NOT_BUILT; }
void ZQQuestion::onHelpAnswerSuccessNtfG2C(const HelpAnswerSuccessNtfG2C&) { NOT_BUILT; }
void ZQQuestion::onAnswerDayQuestionAckG2C(const AnswerDayQuestionAckG2C&) { NOT_BUILT; }
void ZQQuestion::onDayQuestionInitAckG2C(const DayQuestionInitAckG2C&) { NOT_BUILT; }
void ZQQuestion::onHelpTimesNtfG2C(const HelpTimesNtfG2C&) { NOT_BUILT; }
void ZQQuestion::onHelpPreCheckAckG2C(const HelpPreCheckAckG2C&) { NOT_BUILT; }
void ZQQuestion::reqHelpPreCheck(int question, int activity, std::int64_t asker) { NOT_BUILT; }
