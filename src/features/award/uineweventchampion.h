// The hub's page of the four champions.
#pragma once

#include "award/uineweventchampionauto.h"

namespace zq {

class uineweventchampion final : public uineweventchampionauto<uineweventchampion> {
 public:
  void refresh();
  void onShow() override;
};

}  // namespace zq
