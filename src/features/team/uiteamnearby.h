// The teams around the player, each of which he can ask to take him.
#pragma once

#include "team/uiteamnearbyauto.h"

class uiteamnearby final : public uiteamnearbyauto<uiteamnearby> {
 public:
  void refresh();
  void onShow() override;
};
