// The hub's page of the awards for levels.
#pragma once

#include "award/uineweventlevelupawardauto.h"

namespace zq {

class uineweventlevelupaward final : public uineweventlevelupawardauto<uineweventlevelupaward> {
 public:
  void refresh();
  void onShow() override { refresh(); }
  bool getIsLock() const override;
  bool getRedpoint(int) const override;
};

}  // namespace zq
