// The hub's page of the sign-in awards.
#pragma once

#include "award/uinewevent30dayawardauto.h"

namespace zq {

class uinewevent30dayaward final : public uinewevent30dayawardauto<uinewevent30dayaward> {
 public:
  void refresh();
  void onShow() override { refresh(); }
  bool getIsLock() const override;
  bool getRedpoint(int) const override;
};

}  // namespace zq
