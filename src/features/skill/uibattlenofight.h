// All that is left of the battle controls on a peaceful map: the jump button.
#pragma once

#include "skill/uibattlenofightauto.h"

namespace zq {

class uibattlenofight final : public uibattlenofightauto<uibattlenofight> {
 public:
  void onShow() override { _group_clickeffect->SetActive(false); }

 private:
  void onbutton_jump(const UIObject&) override;
};

}  // namespace zq
