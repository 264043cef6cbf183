// One building of the league's city: what it does and gives, and what its next level needs.
#pragma once

#include "league/uicitybuildingauto.h"

namespace zq {

struct ZQCsvLeaguebuilding;

class uicitybuilding final : public uicitybuildingauto<uicitybuilding> {
 public:
  void show(int building);
  void onShow() override { refresh(); }
  void refresh();

 private:
  void onbutton_upgrade(const UIObject&) override;
  void onbutton_downgrade(const UIObject&) override;
  void drawFunctions(const ZQCsvLeaguebuilding& row);

  int _id = 0, _level = 0;  // as shown
};

}  // namespace zq
