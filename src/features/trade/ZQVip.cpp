#include "trade/ZQVip.h"

#include "common/NotBuilt.h"

void ZQVip::reset() { NOT_BUILT; }
void ZQVip::onVIPInfoAckG2C(const VIPInfoAckG2C&) { NOT_BUILT; }
void ZQVip::onBuyVipBagAckG2C(const BuyVipBagAckG2C&) { NOT_BUILT; }
void ZQVip::onBuyArenaTimeAckG2C(const BuyArenaTimeAckG2C&) { NOT_BUILT; }
void ZQVip::onEquipEctypeVipTimeNtfG2C(const EquipEctypeVipTimeNtfG2C&) { NOT_BUILT; }
