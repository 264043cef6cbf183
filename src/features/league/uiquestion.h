// The quiz at the bonfire. Hidden, it ignores refresh and delay_close.
#pragma once

#include <array>

#include "common/Timer.h"
#include "league/uiquestionauto.h"

namespace zq {

// Sends options 1 to 4 from its buttons and changes nothing by itself on a press. Its two timers
// live only while it is shown: onShow starts the clock, delay_close starts the closing one, and
// onHide stops both.
class uiquestion final : public uiquestionauto<uiquestion> {
 public:
  void show() { showOrRedraw(); }
  void refresh();
  void delay_close();
  void closeui();

  void onShow() override;
  void onHide() override;

 private:
  void onInit() override;
  void updateTimeLeft();
  void showMarks();
  static void answer(int option);
  void onbutton_answer1(const UIObject&) override { answer(1); }
  void onbutton_answer2(const UIObject&) override { answer(2); }
  void onbutton_answer3(const UIObject&) override { answer(3); }
  void onbutton_answer4(const UIObject&) override { answer(4); }

  std::array<UIObject, 4> _button_answer;
  Timer _updateTimer, _delayTimer;
};

}  // namespace zq
