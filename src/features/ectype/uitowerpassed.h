// A floor of the tower is won: its drops, and after a few seconds on to the next.
#pragma once

#include "ectype/ZQTower.h"
#include "ectype/uitowerpassedauto.h"
#include "ui/Countdown.h"

namespace zq {

class uitowerpassed final : public uitowerpassedauto<uitowerpassed> {
 public:
  void refresh();
  // A break may hide that the player is on the next floor already.
  bool IsNeeded() const override { return !ZQTower::Instance().hasAskedForNextFloor(); }
  void onShow() override;

 private:
  void onbutton_next(const UIObject&) override;
  void onbutton_home(const UIObject&) override;
  void onbutton_partner(const UIObject&) override;
  void onbutton_detail(const UIObject&) override;
  void stopUpdate() { _countdown.stop(); }

  Countdown _countdown{*this};
};

}  // namespace zq
