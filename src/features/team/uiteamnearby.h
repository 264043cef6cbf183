// The teams around the player, each of which he can ask to take him.
#pragma once

#include <cstdint>

#include "team/uiteamnearbyauto.h"

namespace zq {

class uiteamnearby final : public uiteamnearbyauto<uiteamnearby> {
 public:
  void refresh();
  void onShow() override;

 private:
  static void onButtonNearby(const UIObject& button, std::int64_t leader);
};

}  // namespace zq
