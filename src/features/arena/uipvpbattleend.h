// Everybody's result at the end of a battle.
#pragma once

#include "arena/uipvpbattleendauto.h"
#include "common/Timer.h"

namespace zq {

class uipvpbattleend final : public uipvpbattleendauto<uipvpbattleend> {
 public:
  void refresh();
  bool IsNeeded() const override { return true; }
  void onShow() override;
  void onHide() override { _delayTimer.stop(); }

 private:
  void onbutton_ok(const UIObject&) override;
  // A second of the countdown, whose last leaves.
  void exitEctype();

  int _iDelayTime = 0;
  Timer _delayTimer;
};

}  // namespace zq
