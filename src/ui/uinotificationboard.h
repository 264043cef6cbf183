// A notice that stays until the map changes or the server takes it back, with a countdown if it needs one.
#pragma once

#include <optional>
#include <string>

#include "common/Timer.h"
#include "ui/uinotificationboardauto.h"

namespace zq {

class uinotificationboard final : public uinotificationboardauto<uinotificationboard> {
 public:
  // Without seconds a running countdown goes on; 1 ends it.
  void show(const std::string& text, std::optional<double> seconds = std::nullopt);

  void onShow() override { refresh(); }
  void onHide() override { _updateTimer.stop(); }
  void onMapChangeStart();

 private:
  void refresh();
  void update();

  std::string _text;
  bool _bShowCountDown = false;
  double _fCloseTime = 0;
  Timer _updateTimer;
};

}  // namespace zq
