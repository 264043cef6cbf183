// What the legend weapon will give: its attributes and its skill.
#pragma once

#include "equip/uilegendweaponpreviewauto.h"

namespace zq {

class uilegendweaponpreview final : public uilegendweaponpreviewauto<uilegendweaponpreview> {
 public:
  void show() { showOrRedraw(); }
  void onShow() override;
};

}  // namespace zq
