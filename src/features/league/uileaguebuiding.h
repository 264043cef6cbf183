// The league's buildings as a list, in which one is selected to be raised, lowered or sped up.
#pragma once

#include "core/Throttle.h"
#include "league/LeagueRecords.h"
#include "league/uileaguebuidingauto.h"

namespace zq {

struct ZQCsvLeaguebuilding;

class uileaguebuiding final : public uileaguebuidingauto<uileaguebuiding> {
 public:
  void show() { showOrRedraw(); }
  void onShow() override { refresh(); }
  void refresh(bool keepSelection = false);

 private:
  void onbutton_degrade(const UIObject&) override;
  void onbutton_levelup(const UIObject&) override;
  void onbutton_speedmain(const UIObject&) override;
  void addRow(const ZQCsvLeaguebuilding& row, const league::Building& building);
  void select(int building);

  int _selected = 0;
  Throttle _lowered;  // nothing asks first, and a double tap would cost two levels
};

}  // namespace zq
