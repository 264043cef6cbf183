// A dungeon is lost: after a few seconds the player leaves it.
#pragma once

#include "ectype/FailedDialog.h"
#include "ectype/uiectypefailedauto.h"

namespace zq {

class uiectypefailed final : public FailedDialog<uiectypefailedauto<uiectypefailed>> {
 public:
  bool IsCover() const override;
  void onShow() override;
  // Who gives up leaves in the same way.
  void doLeave() override;
};

}  // namespace zq
