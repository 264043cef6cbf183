// What it costs to raise an inlaid gem by a level where it sits.
#pragma once

#include "equip/uiequipgemcomposeauto.h"

namespace zq {

struct ZQCsvGem;

class uiequipgemcompose final : public uiequipgemcomposeauto<uiequipgemcompose> {
 public:
  void show(int gemId, int part, int slot);
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_ok(const UIObject&) override;
  void _refreshBagGems(const ZQCsvGem& inlaid);
  void _refreshPrice(int lockGold);

  int _gemId = 0;
  int _part = 0;
  int _index = 0;  // the slot, from 1
};

}  // namespace zq
