// The hub's page of the four champions.
#pragma once

#include "award/HubPage.h"
#include "award/uineweventchampionauto.h"

namespace zq {

class uineweventchampion final : public uineweventchampionauto<uineweventchampion>, public HubPage {
 public:
  void refresh();
  void onShow() override;
};

}  // namespace zq
