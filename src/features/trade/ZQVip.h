#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQVip final : public Singleton<ZQVip> {
 public:
  void reset();

  void onVIPInfoAckG2C(const VIPInfoAckG2C& msg);
  void onBuyVipBagAckG2C(const BuyVipBagAckG2C& msg);
  void onBuyArenaTimeAckG2C(const BuyArenaTimeAckG2C& msg);
  void onEquipEctypeVipTimeNtfG2C(const EquipEctypeVipTimeNtfG2C& msg);
};
