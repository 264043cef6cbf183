// The guide's step that opens the legend weapon: its emblem shows, then flies to its button on the main
// screen.
#pragma once

#include "equip/uilegendweaponstartauto.h"
#include "task/FlyIn.h"

namespace zq {

class uilegendweaponstart final : public uilegendweaponstartauto<uilegendweaponstart> {
 public:
  // The button is the guide's uiobjHelp.
  void playFuncOpen(const ZQCsvNovicehelp& step);

  void onShow() override;
  void onHide() override { _flight.stop(); }

 private:
  void onInit() override { _flight.setEmblem(_group_legendweaponfx); }
  void onbutton_go(const UIObject&) override { _flight.hurry(); }

  const ZQCsvNovicehelp* _csv = nullptr;
  FlyIn _flight{*this, "fx_ui_uilegendweaponstart", "fx_ui_uilegendweaponstart_xiaoshi"};
};

}  // namespace zq
