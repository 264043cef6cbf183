#include "relation/ZQPresent.h"

#include "common/NotBuilt.h"
#include "relation/ZQCsvGift.h"

void ZQPresent::onShowEffectNtfG2C(const ShowEffectNtfG2C&) { NOT_BUILT; }
void ZQPresent::onGiftAckG2C(const GiftAckG2C&) { NOT_BUILT; }
void ZQPresent::onPopularityNtfG2C(const PopularityNtfG2C&) { NOT_BUILT; }
void ZQPresent::onFriendlinessNtfG2C(const FriendlinessNtfG2C&) { NOT_BUILT; }
void ZQPresent::onGiftAckM2C(const GiftAckM2C&) { NOT_BUILT; }
void ZQPresent::onGenerousNtfG2C(const GenerousNtfG2C&) { NOT_BUILT; }
bool ZQPresent::isPresentItem(int item) { return ZQCsvGiftManager::Instance().getDataByID(item) != nullptr; }
ZQPresent::FriendlinessLevel ZQPresent::getLvByFriendliness(std::optional<int>) { NOT_BUILT; }
