// A large text for a few seconds.
#pragma once

#include <string>

#include "common/Timer.h"
#include "ui/uinotificationhugeauto.h"

namespace zq {

class uinotificationhuge final : public uinotificationhugeauto<uinotificationhuge> {
 public:
  void show(const std::string& text, double seconds = 2);

  void onShow() override { refresh(); }
  void onDestroy() override { _timer.stop(); }

 private:
  void refresh();

  std::string _strText;
  double _fCloseTime = 0;  // the seconds that the text stays
  Timer _timer;
};

}  // namespace zq
