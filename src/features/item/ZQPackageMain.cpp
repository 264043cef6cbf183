#include "item/ZQPackageMain.h"

#include "common/NotBuilt.h"
#include "protocol/item_define.h"

void ZQPackageMain::reset() { NOT_BUILT; }
void ZQPackageMain::update(double delta) { NOT_BUILT; }
void ZQPackageMain::onMoneyNtfG2C(const MoneyNtfG2C&) { NOT_BUILT; }
void ZQPackageMain::onLockGoldChangeNtfG2C(const LockGoldChangeNtfG2C&) { NOT_BUILT; }
void ZQPackageMain::onGoldChangeNtfG2C(const GoldChangeNtfG2C&) { NOT_BUILT; }
void ZQPackageMain::onPreUseItemAckG2C(const PreUseItemAckG2C&) { NOT_BUILT; }
void ZQPackageMain::onAllBagItemAckG2C(const AllBagItemAckG2C&) { NOT_BUILT; }
void ZQPackageMain::onItemChangeAckG2C(const ItemChangeAckG2C&) { NOT_BUILT; }
void ZQPackageMain::onSplitItemAckG2C(const SplitItemAckG2C&) { NOT_BUILT; }
void ZQPackageMain::onBuyBagAckG2C(const BuyBagAckG2C&) { NOT_BUILT; }
void ZQPackageMain::onComposeItemAckG2C(const ComposeItemAckG2C&) { NOT_BUILT; }
void ZQPackageMain::onAddBagPlaceNtfG2C(const AddBagPlaceNtfG2C&) { NOT_BUILT; }
void ZQPackageMain::onAddBagPlaceIntervalNtfG2C(const AddBagPlaceIntervalNtfG2C&) { NOT_BUILT; }
void ZQPackageMain::onRefreshSendItemsNumNtfG2C(const RefreshSendItemsNumNtfG2C&) { NOT_BUILT; }
void ZQPackageMain::onBuyScoreShopItemAckG2C(const BuyScoreShopItemAckG2C&) { NOT_BUILT; }
void ZQPackageMain::onGainItemTableAckG2C(const GainItemTableAckG2C&) { NOT_BUILT; }
void ZQPackageMain::onItemCDAckG2C(const ItemCDAckG2C&) { NOT_BUILT; }
UInt64 ZQPackageMain::getMoney() { NOT_BUILT; }
int ZQPackageMain::getGold() { NOT_BUILT; }
int ZQPackageMain::getLockGold() { NOT_BUILT; }
std::vector<ItemData> ZQPackageMain::getItemList() { NOT_BUILT; }
int ZQPackageMain::getItemNumber(int) { NOT_BUILT; }
void ZQPackageMain::setMoney(const UInt64&) { NOT_BUILT; }
void ZQPackageMain::setGold(int) { NOT_BUILT; }
void ZQPackageMain::setLockGold(int) { NOT_BUILT; }
ItemData ZQPackageMain::getItemByItemID(int item) { NOT_BUILT; }
void ZQPackageMain::quickUseItem(const UInt64& guid, bool now) { NOT_BUILT; }
ItemData ZQPackageMain::getItemByOnlyId(const UInt64& guid) { NOT_BUILT; }
