// A strip of short notices, one after the other. One that has waited too long is dropped.
#pragma once

#include <deque>
#include <string>

#include "common/Timer.h"
#include "ui/uinotificationtopauto.h"

namespace zq {

class uinotificationtop final : public uinotificationtopauto<uinotificationtop> {
 public:
  void addText(const std::string& text);

  void onShow() override;
  void onDestroy() override { _updateTimer.stop(); }

 private:
  struct Entry {
    std::string text;
    double time;  // of its arrival
  };
  void onInit() override;
  void update();

  std::deque<Entry> _listShow;
  double _passedTime = 0;  // seconds that the current text still has
  Timer _updateTimer;
};

}  // namespace zq
