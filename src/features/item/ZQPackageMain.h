#pragma once

#include <cstdint>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "protocol/messages.h"

class ItemData;

class ZQPackageMain final : public Singleton<ZQPackageMain> {
 public:
  ItemData getItemByOnlyId(const UInt64& guid);
  void reset();
  void update(double delta);
  void setMoney(const UInt64& money);
  void setGold(int gold);
  void setLockGold(int gold);

  UInt64 getMoney();
  int getGold();
  int getLockGold();
  // The bag's entries, and how many of an item all of them hold.
  std::vector<ItemData> getItemList();
  int getItemNumber(int item);

  void onMoneyNtfG2C(const MoneyNtfG2C& msg);
  void onLockGoldChangeNtfG2C(const LockGoldChangeNtfG2C& msg);
  void onGoldChangeNtfG2C(const GoldChangeNtfG2C& msg);
  void onPreUseItemAckG2C(const PreUseItemAckG2C& msg);
  void onAllBagItemAckG2C(const AllBagItemAckG2C& msg);
  void onItemChangeAckG2C(const ItemChangeAckG2C& msg);
  void onSplitItemAckG2C(const SplitItemAckG2C& msg);
  void onBuyBagAckG2C(const BuyBagAckG2C& msg);
  void onComposeItemAckG2C(const ComposeItemAckG2C& msg);
  void onAddBagPlaceNtfG2C(const AddBagPlaceNtfG2C& msg);
  void onAddBagPlaceIntervalNtfG2C(const AddBagPlaceIntervalNtfG2C& msg);
  void onRefreshSendItemsNumNtfG2C(const RefreshSendItemsNumNtfG2C& msg);
  void onBuyScoreShopItemAckG2C(const BuyScoreShopItemAckG2C& msg);
  void onGainItemTableAckG2C(const GainItemTableAckG2C& msg);
  void onItemCDAckG2C(const ItemCDAckG2C& msg);
  ItemData getItemByItemID(int item);
  void quickUseItem(const UInt64& guid, bool now);
};
