// The player's bag and purse, as the server reports them: the client never changes a count by itself.
//
// A stack is a handle that stays readable after the stack has been used up, worn or replaced by a full bag.
// Whoever outlives a call keeps the guid, and looks it up again. Nobody but the bag writes to a stack in it.
#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <functional>
#include <optional>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "core/Throttle.h"
#include "core/ZQConstants.h"
#include "protocol/item_define.h"
#include "protocol/item_protocol_fwd.h"
#include "protocol/player_protocol_fwd.h"

namespace zq {

class ZQItem;

// As the servers tell it to whoever enters the world.
struct ToldBag {
  struct FlyItem {
    int itemid, itemnum;
  };
  std::deque<FlyItem> listFlyItems;  // the oldest first

 protected:
  std::vector<ItemData> _listItems;
  std::unordered_map<UInt64, ItemData> _byGuid;
  std::unordered_map<int, std::int64_t> _countByItem;
  int _nCapacity = ZQConstants::MaxPackSize_Player;
  double _fUnlockTime = 0, _fUnlockStartTime = 0;

  UInt64 _u64Money;
  int _nGold = 0, _nBandGold = 0;
  int _nSendNum = 0, _nMaxSendNum = 0, _nReciveNum = 0, _nMaxReciveNum = 0;

  std::vector<UInt64> _listRegionItems;
  bool _bOffersWait = true;  // for the bag, after a lost connection
  // What the offers were last judged by: they are scored again only when some of it has changed.
  struct OfferBasis {
    bool bagChanged = true;
    int level = 0, profession = 0;
    std::array<Record, 10> worn;
  } _offerBasis;
};

class ZQPackageMain final : public Singleton<ZQPackageMain>, public ToldBag {
 public:
  void reset();
  void forgetRole() {
    _listNewItems.clear();
    _fullBagHelped.clear();
  }
  void update(double delta);

  // ---- the purse
  UInt64 getMoney() const { return _u64Money; }
  int getGold() const { return _nGold; }
  int getLockGold() const { return _nBandGold; }
  void setMoney(const UInt64& money);
  void setGold(int gold);
  void setLockGold(int gold);
  // False when the lock gold suffices. Otherwise the player is asked to make up for it with gold, and the
  // callback gets the answer; it never runs when the gold is short too.
  bool checkExchangeLockGold(std::int64_t need, std::function<void(int result)> callback);

  void onMoneyNtfG2C(const MoneyNtfG2C& msg);
  void onLockGoldChangeNtfG2C(const LockGoldChangeNtfG2C& msg);
  void onGoldChangeNtfG2C(const GoldChangeNtfG2C& msg);

  // ---- stacks and places. Positions count from 1.
  const std::vector<ItemData>& getItemList() const { return _listItems; }
  int getTotalItemCount() const { return static_cast<int>(_listItems.size()); }
  int getPackCapacity() const { return _nCapacity; }
  void setPackCapacity(int places) { _nCapacity = places; }
  // 0 when the bag is full.
  int getFirstEmptySlotIndex() const;
  // Nothing is announced or redrawn.
  void addItem(const ItemData& record);
  void removeItemByOnlyId(const UInt64& guid);
  void removeItemByIndex(int position);
  void sort();

  void reqBuyBag(int count);
  double getAutoUnlockPackTimeLeft() const { return _fUnlockTime; }
  void setAutoUnlockPackTimeLeft(double interval) { _fUnlockTime = interval; }
  double getAutoUnlockPackStartTime() const { return _fUnlockStartTime; }
  void setAutoUnlockPackStartTime(double time) { _fUnlockStartTime = time; }

  void onAllBagItemAckG2C(const AllBagItemAckG2C& msg);
  void onItemChangeAckG2C(const ItemChangeAckG2C& msg);
  void onBuyBagAckG2C(const BuyBagAckG2C& msg);
  void onAddBagPlaceNtfG2C(const AddBagPlaceNtfG2C& msg);
  void onAddBagPlaceIntervalNtfG2C(const AddBagPlaceIntervalNtfG2C& msg);

  // ---- lookups. The first three cost the same in any bag; lists are in the bag's order.
  ItemData getItemByOnlyId(const UInt64& guid) const;
  // Null unless the stack is in the bag and its item is known.
  const ZQItem* getKindByOnlyId(const UInt64& guid) const;
  // All stacks together.
  int getItemNumber(int itemId) const;
  ItemData getItemByItemID(int itemId) const;
  std::vector<ItemData> getItemsByItemID(int itemId) const;
  std::vector<UInt64> getItemsByType(int type) const;
  std::vector<ItemData> getCanEquips(int part) const;
  std::vector<ItemData> getGemsByPart(int part) const;
  std::vector<ItemData> getGemByType(int type) const;
  std::vector<UInt64> getResolveItems() const;
  std::vector<UInt64> getRecycleItems() const;

  // ---- gains that wait to fly into the bag
  void addFlyItemList(int itemId, int count) { listFlyItems.push_back({itemId, count}); }
  void removeFlyItemByIndex(int position);

  // ---- use
  struct UseCheck {
    int result;  // UseItemCheckResult
    int param = 0;
  };
  UseCheck checkCanUseItem(const UInt64& guid) const;
  void printUseItemErrorInfo(int result, int param);
  // How many of a stack one press uses; 0 when it isn't in the bag.
  int getUseCount(const UInt64& guid) const;
  // `function` is of EItemFunction.
  void doItemFunction(const UInt64& guid, int function, std::optional<int> count = std::nullopt);
  // These ask without any check.
  void doItemUseOperation(const UInt64& guid, int count) { reqUseItem(guid, count); }
  void doSpecialItemUseOperation(const UInt64& guid, int count, int param) { reqUseItem(guid, count, param); }
  void reqUseItem(const UInt64& guid, int count, std::optional<int> param = std::nullopt);
  void reqPreUseItem(const UInt64& guid);
  void reqItemCD(const ZQItem& item);
  void reqCheckup(const UInt64& guid);
  // Offers a stack for quick use, if it is worth it; and the player's answer.
  void _addNewItem(const UInt64& guid);
  void quickUseItem(const UInt64& guid, bool use);

  void onPreUseItemAckG2C(const PreUseItemAckG2C& msg);
  void onItemCDAckG2C(const ItemCDAckG2C& msg);

  // ---- splitting, composing, giving
  bool doItemSplitOperation(const UInt64& guid, int count);
  void reqResolveItem(const UInt64& guid, int count);
  void reqSynthetiseItem(int recipe, int count);
  void reqSendOtherItems(std::int64_t player, const std::vector<ItemData>& items);
  int getHaveSendedNum() const { return _nSendNum; }
  int getMaxCanSendNum() const { return _nMaxSendNum; }
  int getHaveRecievedNum() const { return _nReciveNum; }
  int getMaxCanRecieveNum() const { return _nMaxReciveNum; }

  void onSplitItemAckG2C(const SplitItemAckG2C& msg);
  void onComposeItemAckG2C(const ComposeItemAckG2C& msg);
  void onRefreshSendItemsNumNtfG2C(const RefreshSendItemsNumNtfG2C& msg);
  void onBuyScoreShopItemAckG2C(const BuyScoreShopItemAckG2C& msg);
  void onGainItemTableAckG2C(const GainItemTableAckG2C& msg);

 private:
  std::vector<ItemData> stacksOf(const std::function<bool(const ZQItem&)>& fits) const;
  std::vector<UInt64> guidsOf(const std::function<bool(const ZQItem&)>& fits) const;
  void clearItems();
  void tally(const ItemData& stack, int sign);
  void handToEquipment(const ItemChangeAckG2C& msg);
  void applyChange(const ItemData& change, int reason);
  void onItemAdd(int itemId, const UInt64& guid, int reason, int count);

  void useItem(const UInt64& guid, const ZQItem& item, std::optional<int> count);
  void onSplitCallback(int result, const UInt64& guid, int count);
  bool _canQuickUse(const UInt64& guid) const;
  void _removeNewItem(const UInt64& guid) { std::erase(_listNewItems, guid); }
  void _updateNewItemList();
  bool takeOfferChanges();
  void _addRegionItem(const UInt64& guid);
  void _removeRegionItem(const UInt64& guid) { std::erase(_listRegionItems, guid); }
  void _updateRegionItem();

  // Until another role enters.
  std::vector<UInt64> _listNewItems;
  Throttle _fullBagHelped;
};
extern template class Singleton<ZQPackageMain>;

}  // namespace zq
