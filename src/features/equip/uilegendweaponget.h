// The finished legend weapon. It stands in for the screen of the pieces, which comes back after it.
#pragma once

#include "equip/uilegendweapongetauto.h"

namespace zq {

class uilegendweaponget final : public uilegendweapongetauto<uilegendweaponget> {
 public:
  void show() { showOrRedraw(); }
  void onShow() override;
  void onHide() override;
};

}  // namespace zq
