// Everybody's result at the end of a battle.
#pragma once

#include "arena/uipvpbattleendauto.h"
#include "ui/Countdown.h"

namespace zq {

class uipvpbattleend final : public uipvpbattleendauto<uipvpbattleend> {
 public:
  void refresh();
  bool IsNeeded() const override { return true; }
  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;

  Countdown _countdown{*this};
};

}  // namespace zq
