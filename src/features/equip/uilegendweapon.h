// The legend weapon's four pieces, and the button that claims the next. Until the player has seen it once, it
// opens with a showcase of the finished weapon.
#pragma once

#include "common/Timer.h"
#include "equip/uilegendweaponauto.h"

namespace zq {

struct ZQCsvLegendweapon;

class uilegendweapon final : public uilegendweaponauto<uilegendweapon> {
 public:
  void show();
  // These do nothing while the screen is hidden.
  void refresh();
  void updateActiveUiById(int id);
  void onClaimRefused();
  void hideAllFirstAnimator();
  void showHelp();

  // It is drawn when the server has answered.
  void onShow() override;
  void onHide() override;

 private:
  void onInit() override;
  void onbutton_award(const UIObject& button) override;
  void onbutton_nothing(const UIObject&) override;
  void onbutton_yellow(const UIObject&) override;

  // Empty for what is no piece.
  UIObject panelOf(int id) const;
  void setUpPanel(int id, const ZQCsvLegendweapon& piece, bool justClaimed);
  void _setAwardShow();
  void showClaimButton(bool show);
  void showContinueAfter(double seconds);

  Timer _delayTimer, _simulateReceiveTimer, _simulateFirstTimer;
};

}  // namespace zq
