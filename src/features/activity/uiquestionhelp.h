// Another player's daily question, answered for them.
#pragma once

#include "activity/QuestionPanel.h"
#include "activity/uiquestionhelpauto.h"
#include "common/Timer.h"

namespace zq {

// Holds the activity id of the question on display, the panel that draws it and the timers for
// what follows an answer. After show, the callers report the result with refreshAnswerState and
// then schedule the clearing of marks and the closing.
struct ZQQuestionData;

class uiquestionhelp final : public uiquestionhelpauto<uiquestionhelp> {
 public:
  void show(const ZQQuestionData& data);
  void onShow() override;
  void onHide() override;

  // These do nothing while it is hidden.
  void refreshAnswerState(int answer, int result);
  void delayTimerRefreshAnswer(double seconds);
  void delayCloseUITimer(double seconds);
  void close();

 private:
  void onInit() override;
  void onbutton_answer1(const UIObject&) override { answer(1); }
  void onbutton_answer2(const UIObject&) override { answer(2); }
  void onbutton_answer3(const UIObject&) override { answer(3); }
  void onbutton_answer4(const UIObject&) override { answer(4); }
  void answer(int choice) const;

  // Key for looking the question up in ZQQuestion; no pointer to the data is kept.
  int _activityId = 0;
  QuestionPanel _panel;
  Timer _delayTimer, _delayCloseTimer;
};

}  // namespace zq
