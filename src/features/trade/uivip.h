// The VIP levels with their privileges and awards. Nothing opens it: the recharge page has a tab for them.
#pragma once

#include "trade/uivipauto.h"

namespace zq {

class uivip final : public uivipauto<uivip> {
 public:
  void onShow() override;
};

}  // namespace zq
