// A banner whose lines slide in, scroll when they are too long for it, and slide out while the next comes in.
#pragma once

#include <deque>
#include <string>

#include "common/Timer.h"
#include "ui/uinotificationscrollauto.h"

namespace zq {

class uinotificationscroll final : public uinotificationscrollauto<uinotificationscroll> {
 public:
  // An empty text, or the word null, is ignored.
  void addText(const std::string& text);

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  // A line: its text moves with the holder, behind the window of the root.
  struct Slot {
    UIObject root, holder, text;
  };
  enum class State { SlidingIn, Scrolling, Holding };
  void onInit() override;
  void update();
  void startNext();
  void setState(State state);

  double _maskWidth = 0;
  Slot _curItem, _nextItem;
  std::deque<std::string> _listShow;
  bool _bNextReady = true;
  State _state = State::SlidingIn;
  double _fStartTime = 0;  // of the state
  Timer _updateTimer;
};

}  // namespace zq
