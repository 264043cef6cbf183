// A floor of the tower is lost: after a few seconds the player leaves it.
#pragma once

#include "ectype/FailedDialog.h"
#include "ectype/uitowerfailedauto.h"

namespace zq {

class uitowerfailed final : public FailedDialog<uitowerfailedauto<uitowerfailed>> {
 public:
  void onShow() override;

 private:
  void doLeave() override;
};

}  // namespace zq
