// The player's own daily questions. It asks for their state at each showing; what the manager calls does
// nothing while it is hidden.
#pragma once

#include "activity/QuestionPanel.h"
#include "activity/uidayquestionauto.h"
#include "core/Throttle.h"
#include "ui/Countdown.h"

namespace zq {

struct ZQQuestionData;

class uidayquestion final : public uidayquestionauto<uidayquestion> {
 public:
  void show(int activity);
  void onShow() override;
  void onHide() override;

  void startUpdateFinishTimer();
  void initQuestionState();
  void delayShowQuestion(double seconds);
  void delayHideQuestion(double seconds, int round);
  void refreshQuestionContent(int answer, int result, int round);
  void refresQuestionReward();
  void buttonGetBoxActive(bool active);
  void refreshHelperBtnText();
  void refreshHelperAnswer(const std::string& helper, int question, int answer);

 private:
  void onInit() override;
  void onbutton_answer1(const UIObject&) override { answer(0); }
  void onbutton_answer2(const UIObject&) override { answer(1); }
  void onbutton_answer3(const UIObject&) override { answer(2); }
  void onbutton_answer4(const UIObject&) override { answer(3); }
  void onbutton_getbox(const UIObject&) override;
  void onbutton_yellow(const UIObject&) override;

  // Null while the dialog is hidden, too.
  const ZQQuestionData* data();
  void _refresh();
  void showEnd(bool ended, bool fetched);
  void answer(std::size_t button);

  int _activityId = 0;
  QuestionPanel _panel;
  std::optional<int> _shownQuestion;  // none until one is laid out in this showing
  Countdown _updateTimer{*this};
  Throttle _answered;
  Timer _delayShowTimer, _delayHideQuestionTimer;
};

}  // namespace zq
