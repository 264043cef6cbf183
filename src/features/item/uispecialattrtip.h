// A penetration and its resistance, with their values.
#pragma once

#include "item/uispecialattrtipauto.h"

namespace zq {

class uispecialattrtip final : public uispecialattrtipauto<uispecialattrtip> {
 public:
  // Attributes are of ECharAttr.
  void show(int attr1, double value1, int attr2, double value2);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  int _attr1Type = 0, _attr2Type = 0;
  double _attr1Val = 0, _attr2Val = 0;
};

}  // namespace zq
