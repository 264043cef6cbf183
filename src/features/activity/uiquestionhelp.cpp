/*
 * Lays out a question fetched from ZQQuestion by activity id, sends the chosen answer and marks
 * the result. Two independent timers later clear the marks and close the panel.
 */
#include "activity/uiquestionhelp.h"

#include "activity/ZQQuestion.h"
#include "ui/UIManager.h"

namespace zq {

void uiquestionhelp::onInit() {
  // Answer buttons and their texts are paired by index, so both lists must keep the same order.
  _panel = {_text_question,
            {_button_answer1, _button_answer2, _button_answer3, _button_answer4},
            {_text_a, _text_b, _text_c, _text_d}};
}

void uiquestionhelp::show(const ZQQuestionData& data) {
  _activityId = data.iHelpActivityId;
  showAnswer();
}

void uiquestionhelp::onShow() {
  // What was pending belongs to the last question.
  onHide();
  // The data is looked up anew here and in answer, because only the activity id is kept; if it is
  // gone, nothing is drawn or sent.
  if (const ZQQuestionData* data = ZQQuestion::Instance().getQuestionData(_activityId))
    _panel.layOut(data->iHelpQuestionId, {1, 2, 3, 4});
}

void uiquestionhelp::onHide() {
  _delayTimer.stop();
  _delayCloseTimer.stop();
}

void uiquestionhelp::answer(int choice) const {
  if (const ZQQuestionData* data = ZQQuestion::Instance().getQuestionData(_activityId))
    ZQQuestion::Instance().reqHelpAnswer(data->iHelpTargetId, data->iHelpQuestionId, data->iHelpActivityId,
                                         choice);
}

void uiquestionhelp::refreshAnswerState(int answer, int result) {
  if (IsShow()) _panel.mark(answer, result);
}

void uiquestionhelp::delayTimerRefreshAnswer(double seconds) {
  if (IsShow()) _delayTimer.once(seconds, [this] { _panel.clearMarks(); });
}

void uiquestionhelp::delayCloseUITimer(double seconds) {
  // Goes through close, which checks visibility again when the time comes.
  if (IsShow()) _delayCloseTimer.once(seconds, [this] { close(); });
}

void uiquestionhelp::close() {
  if (IsShow()) UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq
