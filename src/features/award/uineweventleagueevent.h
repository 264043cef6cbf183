// The hub's page of the leagues' contest. It has a red point until it has been seen that day.
#pragma once

#include "award/uineweventleagueeventauto.h"

namespace zq {

class uineweventleagueevent final : public uineweventleagueeventauto<uineweventleagueevent> {
 public:
  void refresh();
  void onShow() override;
  void onHide() override;
  bool getRedpoint(int) const override;
};

}  // namespace zq
