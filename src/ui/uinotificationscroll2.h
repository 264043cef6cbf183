// The banner through which horn messages run from right to left.
#pragma once

#include <deque>
#include <string>

#include "common/Timer.h"
#include "ui/uinotificationscroll2auto.h"

namespace zq {

class uinotificationscroll2 final : public uinotificationscroll2auto<uinotificationscroll2> {
 public:
  void addText(const std::string& text);

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  enum class State { Starting, Running, Done };
  void onInit() override;
  void update();
  void startNext();

  double _maskWidth = 0;
  std::deque<std::string> _listShow;
  bool _bNextReady = true;
  State _state = State::Starting;
  double _fStartTime = 0;  // when the line started, then when it was through
  Timer _updateTimer;
};

}  // namespace zq
