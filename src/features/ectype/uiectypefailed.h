// A dungeon is lost: after a few seconds the player leaves it.
#pragma once

#include "ectype/FailedDialog.h"
#include "ectype/uiectypefailedauto.h"

namespace zq {

class uiectypefailed final : public FailedDialog<uiectypefailedauto<uiectypefailed>> {
 public:
  bool IsCover() const override;
  void onShow() override;

 private:
  void doLeave() override;
};

}  // namespace zq
