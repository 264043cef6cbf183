// The offers that the server has started for the player, each for a time and a number of purchases. The
// dialog closes with the last of them.
#pragma once

#include <optional>
#include <vector>

#include "award/uispecialrechargeauto.h"
#include "common/Timer.h"
#include "core/LateTouch.h"

namespace zq {

class uispecialrecharge final : public uispecialrechargeauto<uispecialrecharge> {
 public:
  // On this offer, unless the player is looking at another that still runs.
  void show(int offer);
  void refresh();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void replaceChoice(int offer);
  void refreshDetail();
  void onUpdate();
  void onToggleTitle(int offer);
  void onbutton_yellow(const UIObject&) override;

  std::optional<int> _nSelectID;
  std::vector<int> _showList;  // recharge ids
  bool _bRefresh = false;
  LateTouch _lateTouch;
  Timer _updateTimer;
};

}  // namespace zq
