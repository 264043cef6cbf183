// The stacks in the bag, their changes and the lookups.
#include "item/ZQPackageMain.h"

#include "actor/ZQActorMain.h"
#include "core/ZQConstants.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiequipmain.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/announceGain.h"
#include "item/uiitemfly.h"
#include "item/uiiteminfo.h"
#include "item/uipackage.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/item_protocol.h"
#include "relation/ZQPresent.h"
#include "relation/uipresent.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "task/ZQNoviceManager.h"
#include "task/ZQTask.h"
#include "trade/uimallshop.h"
#include "trade/uishop.h"
#include "ui/notify.h"

namespace zq {

template class Singleton<ZQPackageMain>;

namespace {

constexpr int kFullBagHelp = 675, kFullBagHelpBelowLevel = 50;
constexpr double kFullBagHelpInterval = 60;  // it opens a drawer over the fight
// Poorer gains stay off the chat strip of the main screen.
constexpr int kStripQuality = 4;

bool isAmong(int reason, std::initializer_list<int> reasons) {
  return std::ranges::count(reasons, reason) > 0;
}

// Changes for these reasons go to handToEquipment and bypass applyChange, so they cause no gain
// message and no flying icon.
bool isAboutEquipment(int reason) {
  return isAmong(reason, {EItemChange::EItemChange_Equip, EItemChange::EItemChange_UnEquip,
                          EItemChange::EItemChange_EquipRecast, EItemChange::EItemChange_EquipTransSkill,
                          EItemChange::EItemChange_CheckUp});
}

bool isPurchase(int reason) {
  return isAmong(reason, {EItemChange::EItemChange_Shop, EItemChange::EItemChange_Mall});
}

// Decides both whether a gain enters the fly list and whether uiitemfly is shown afterwards. The
// two have to agree, or gains would wait in the list unseen.
bool flies(int reason) {
  return !isAmong(reason, {EItemChange::EItemChange_MonsterDrop, EItemChange::EItemChange_DayRoll});
}

// Some features show their gains themselves.
bool isAnnounced(int reason) {
  // A purchase is announced unless the mall window is open.
  if (isPurchase(reason)) return !uimallshop::Instance().IsShow();
  return !isAmong(reason, {EItemChange::EItemChange_EctypeRobbery,
                           EItemChange::EItemChange_PartnerTreasureAward, EItemChange::EItemChange_Partner,
                           EItemChange::EItemChange_MakeEquip, EItemChange::EItemChange_DayRoll});
}

// A change that doesn't tell the count leaves it alone.
bool empties(const ItemData& change) { return change.has_itemnum() && change.itemnum() <= 0; }

// Merges field by field, and a field the change doesn't carry keeps its value. Skills and
// attributes are replaced as whole lists: skills 1 and 2 become just 3 when the change brings 3.
// An empty list can't be told from an absent one and leaves the old entries.
void takeOver(ItemData& stack, const ItemData& change) {
  if (change.has_itemid()) stack.set_itemid(change.itemid());
  if (change.has_itemnum()) stack.set_itemnum(change.itemnum());
  if (change.has_usetime()) stack.set_usetime(change.usetime());
  if (change.has_status()) stack.set_status(change.status());
  if (!change.skill().empty()) stack.clear_skill();
  for (const auto& skill : change.skill()) stack.add_skill(skill);
  if (!change.attr().empty()) stack.clear_attr();
  for (const auto& line : change.attr()) stack.add_attr(line);
}

}  // namespace

// Assigns a fresh value to the ToldBag base alone. Members declared outside it keep theirs, so a
// new member belongs there if it must be reset too.
void ZQPackageMain::reset() { static_cast<ToldBag&>(*this) = {}; }

void ZQPackageMain::update(double) {
  _updateNewItemList();
  _updateRegionItem();
}

void ZQPackageMain::clearItems() {
  _listItems.clear();
  _byGuid.clear();
  _countByItem.clear();
}

// Keeps the total for each item id in step with the stacks. Call it with -1 before a stack's id or
// count changes and with 1 afterwards. The sum is 64 bits wide because several stacks together can
// exceed an int.
void ZQPackageMain::tally(const ItemData& stack, int sign) {
  _countByItem[stack.itemid()] += std::int64_t{sign} * stack.itemnum();
  _offerBasis.bagChanged = true;
}

void ZQPackageMain::addItem(const ItemData& record) {
  // A copy of the handle: the argument may be an entry of the list.
  ItemData stack = record;
  const UInt64 guid = stack.guid();
  if (guid == UInt64::zero) return;
  // An old stack with the same guid goes first, taking its count out of the total. Otherwise
  // emplace would keep the old record while the list gained a second entry.
  removeItemByOnlyId(guid);
  tally(stack, 1);
  _byGuid.emplace(guid, stack);
  _listItems.push_back(std::move(stack));
}

// extract keeps the handle alive after it has left the map, so the total and the list can still be
// corrected from it. An unknown guid changes nothing.
void ZQPackageMain::removeItemByOnlyId(const UInt64& guid) {
  const auto removed = _byGuid.extract(guid);
  if (!removed) return;
  tally(removed.mapped(), -1);
  std::erase(_listItems, removed.mapped());
}

// Positions count from 1, and one out of range is ignored.
void ZQPackageMain::removeItemByIndex(int position) {
  if (position >= 1 && position <= getTotalItemCount()) removeItemByOnlyId(_listItems[position - 1].guid());
}

void ZQPackageMain::removeFlyItemByIndex(int position) {
  if (position >= 1 && position <= std::ssize(listFlyItems))
    listFlyItems.erase(listFlyItems.begin() + (position - 1));
}

// Orders by kind, then item id, then guid, which settles the order between stacks of the same
// item. Items missing from the catalogue sort as kind 0. The list is rebuilt from _byGuid, and at
// throws if a guid is missing there, so the two containers must hold the same stacks.
void ZQPackageMain::sort() {
  std::vector<std::tuple<int, int, std::uint64_t>> keys;
  keys.reserve(_listItems.size());
  for (const ItemData& stack : _listItems) {
    const ZQItem* item = ZQItemManager::Instance().getItem(stack);
    keys.emplace_back(item ? item->iItemType : 0, stack.itemid(), stack.guid().bits());
  }
  std::sort(keys.begin(), keys.end());
  _listItems.clear();
  for (const auto& [type, itemId, guid] : keys) _listItems.push_back(_byGuid.at(UInt64(guid)));
}

// The slot counts from 1, and 0 means the bag is full: 12 stacks with a capacity of 30 give 13.
int ZQPackageMain::getFirstEmptySlotIndex() const {
  return getTotalItemCount() < _nCapacity ? getTotalItemCount() + 1 : 0;
}

ItemData ZQPackageMain::getItemByOnlyId(const UInt64& guid) const {
  const auto at = _byGuid.find(guid);
  return at == _byGuid.end() ? ItemData(noRecord) : at->second;
}

const ZQItem* ZQPackageMain::getKindByOnlyId(const UInt64& guid) const {
  return ZQItemManager::Instance().getItem(getItemByOnlyId(guid));
}

// The 64-bit total is cut to the int range, so a sum of 3000000000 is reported as MaxInt32.
int ZQPackageMain::getItemNumber(int itemId) const {
  const auto at = _countByItem.find(itemId);
  if (at == _countByItem.end()) return 0;
  return static_cast<int>(std::clamp<std::int64_t>(at->second, 0, ZQConstants::MaxInt32));
}

// Gives the first match in list order; the others of the same id are found with getItemsByItemID.
ItemData ZQPackageMain::getItemByItemID(int itemId) const {
  for (const ItemData& stack : _listItems)
    if (stack.itemid() == itemId) return stack;
  return noRecord;
}

std::vector<ItemData> ZQPackageMain::getItemsByItemID(int itemId) const {
  std::vector<ItemData> stacks;
  for (const ItemData& stack : _listItems)
    if (stack.itemid() == itemId) stacks.push_back(stack);
  return stacks;
}

// The filter behind the lookups by kind, part and flag. Stacks whose item isn't in the catalogue
// are left out, so the predicate can count on a real item.
std::vector<ItemData> ZQPackageMain::stacksOf(const std::function<bool(const ZQItem&)>& fits) const {
  std::vector<ItemData> stacks;
  for (const ItemData& stack : _listItems)
    if (const ZQItem* item = ZQItemManager::Instance().getItem(stack); item && fits(*item))
      stacks.push_back(stack);
  return stacks;
}

std::vector<UInt64> ZQPackageMain::guidsOf(const std::function<bool(const ZQItem&)>& fits) const {
  std::vector<UInt64> guids;
  for (const ItemData& stack : stacksOf(fits)) guids.push_back(stack.guid());
  return guids;
}

std::vector<UInt64> ZQPackageMain::getItemsByType(int type) const {
  if (type <= EItemType::ZQ_ITEM_TYPE_INVALID || type >= EItemType::ZQ_ITEM_TYPE_MAX) return {};
  return guidsOf([type](const ZQItem& item) { return item.iItemType == type; });
}

std::vector<ItemData> ZQPackageMain::getCanEquips(int part) const {
  // The equipCsv test keeps out other items, whose part is Equip_ErrorPart and would match a
  // request for that part. The full equip check then runs for pieces of the right part only.
  auto pieces = stacksOf([part](const ZQItem& item) { return item.equipCsv && item.getPart() == part; });
  std::erase_if(pieces, [](const ItemData& piece) {
    return ZQEquipMain::Instance().checkCanEquip(piece.guid()).result != ECheckEquipResult::CheckPass;
  });
  return pieces;
}

std::vector<ItemData> ZQPackageMain::getGemsByPart(int part) const {
  return stacksOf([part](const ZQItem& item) { return item.canInsertPart(part); });
}

std::vector<ItemData> ZQPackageMain::getGemByType(int type) const {
  return stacksOf([type](const ZQItem& item) { return item.gemCsv && item.gemCsv->iType == type; });
}

std::vector<UInt64> ZQPackageMain::getResolveItems() const {
  return guidsOf([](const ZQItem& item) { return item.itemCsv->bCanResolve; });
}

std::vector<UInt64> ZQPackageMain::getRecycleItems() const {
  return guidsOf([](const ZQItem& item) { return item.itemCsv->bCanRecycle; });
}

// Replaces the whole bag. The ids held before are collected ahead of the clearing, so an item that
// is gone still gets its badge updated: old ids 5 and 7 with new ids 7 and 9 report 5 with a count
// of 0. Badges are told after the loop, when the totals are final. An id may be reported more than
// once.
void ZQPackageMain::onAllBagItemAckG2C(const AllBagItemAckG2C& msg) {
  std::vector<int> touched;
  for (const auto& [itemId, count] : _countByItem) touched.push_back(itemId);
  clearItems();
  _bOffersWait = false;
  _nCapacity = msg.playerenabled();
  for (const ItemData& stack : msg.item()) {
    addItem(stack);
    touched.push_back(stack.itemid());
    if (ZQItemManager::Instance().isRegionTrigger(stack.itemid())) _addRegionItem(stack.guid());
  }
  sort();

  ZQRPManager& badges = ZQRPManager::Instance();
  for (const int itemId : touched) badges.onItemChange(itemId, getItemNumber(itemId));
  badges.onAllBagItem();
  uiiteminfo::Instance().refreshCount();
  uipackage::Instance().refreshItems();
  uiequipmain::Instance().refresh();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::ItemChange);
}

// Applies each change in turn and refreshes the windows once at the end, when the bag is
// consistent again. The tip is the exception: it is refreshed in the loop, right after the change
// to the stack it shows.
void ZQPackageMain::onItemChangeAckG2C(const ItemChangeAckG2C& msg) {
  if (msg.changeitem().empty()) return;
  const int reason = msg.reason();
  if (isAboutEquipment(reason)) return handToEquipment(msg);

  uiiteminfo& tip = uiiteminfo::Instance();
  for (const ItemData& change : msg.changeitem()) {
    applyChange(change, reason);
    if (tip.getCurItemId() == change.guid()) tip.refreshCount();
  }
  uipackage::Instance().refreshItems();
  uiequipmain::Instance().refresh();
  if (flies(reason)) uiitemfly::Instance().show();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::ItemChange);
  if (reason == EItemChange::EItemChange_Gift)
    uipresent::Instance().updateItemByIdAfterSend(ZQPresent::Instance().iCurChoseItemId);
}

// Splits the changes between the bag and the equipment. A piece being put on leaves the bag, and
// its stored record is passed on with the new status. A piece used up by a skill transfer is
// removed and not passed on. Other changes go to ZQEquipMain as they came.
void ZQPackageMain::handToEquipment(const ItemChangeAckG2C& msg) {
  const int reason = msg.reason();
  std::vector<ItemData> pieces;
  for (const ItemData& change : msg.changeitem()) {
    ItemData own = getItemByOnlyId(change.guid());
    if (reason == EItemChange::EItemChange_Equip && own) {
      // No part would take it: out of the bag it would be lost.
      if (ZQItemManager::Instance().getPartByEquipID(own.itemid()) == EquipPart::Equip_ErrorPart) continue;
      if (change.has_status()) own.set_status(change.status());
      removeItemByOnlyId(change.guid());
      pieces.push_back(own);
    } else if (reason == EItemChange::EItemChange_EquipTransSkill && empties(change)) {
      removeItemByOnlyId(change.guid());
    } else {
      pieces.push_back(change);
    }
  }
  // Set here as well because tally sets it only when a stack leaves the bag, and some of these
  // changes touch none.
  _offerBasis.bagChanged = true;
  ZQEquipMain::Instance().onItemChangeAckG2C(reason, pieces);
}

// An unknown guid with a positive count becomes a new stack, a count of zero or less removes the
// stack, and the rest is merged into the existing one. Gains and badges are handled afterwards for
// all three. An unknown stack with no count is ignored.
void ZQPackageMain::applyChange(const ItemData& change, int reason) {
  const UInt64 guid = change.guid();
  ItemData stack = getItemByOnlyId(guid);
  // Read before the merge, because stack is a handle to the record in the bag and takeOver
  // overwrites that record.
  const int itemBefore = stack.itemid(), countBefore = stack.itemnum();
  if (!stack) {
    if (guid == UInt64::zero || change.itemnum() <= 0) return;
    stack = change;
    addItem(stack);
  } else if (empties(change)) {
    _removeNewItem(guid);
    _removeRegionItem(guid);
    removeItemByOnlyId(guid);
  } else {
    // The old id and count are taken out before the merge and the new ones added after it. If 3
    // pieces of id 10 turn into id 11, the total of 10 falls by 3 and that of 11 rises by 3.
    tally(stack, -1);
    takeOver(stack, change);
    tally(stack, 1);
  }

  // After a removal the handle still holds the old id and count, so the badge gets the right id
  // and no gain is seen.
  const int itemId = stack.itemid();
  // Only a rise counts as a gain, and only the difference is passed on: from 5 to 8 gives 3.
  if (stack.itemnum() > countBefore)
    onItemAdd(itemId, guid, reason, stack.itemnum() - std::max(countBefore, 0));
  ZQRPManager::Instance().onItemChange(itemId, getItemNumber(itemId));
  // A stack that changed its id alters two totals, so the old id is reported too.
  if (itemBefore && itemBefore != itemId)
    ZQRPManager::Instance().onItemChange(itemBefore, getItemNumber(itemBefore));
}

// Runs after the stack is in the bag, so the count of stacks below includes it. Items missing from
// the catalogue skip the new mark, the announcement and the region list but can still fly.
void ZQPackageMain::onItemAdd(int itemId, const UInt64& guid, int reason, int count) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  if (item && !item->isTreatureMap()) _addNewItem(guid);
  // The shop closes itself once a purchase is an item that finishes a task.
  if (uishop& shop = uishop::Instance();
      isPurchase(reason) && shop.IsShow() && ZQTask::Instance().isTaskFinishItem(itemId))
    shop.SetShow(false);
  if (item && isAnnounced(reason))
    announceGain(*item->itemCsv, count, item->itemCsv->iQuality < kStripQuality);
  if (item && item->isRegionTrigger()) _addRegionItem(guid);
  if (flies(reason)) addFlyItemList(itemId, count);
  ZQNoviceManager& guide = ZQNoviceManager::Instance();
  // The help for a full bag needs a low level, enough stacks, the recycle feature unlocked and no
  // other help running. The interval is asked last, so it is consulted only when everything else
  // holds.
  if (ZQActorMain::Instance().getLevel() < kFullBagHelpBelowLevel &&
      getTotalItemCount() >= EBagItemMaxCount::ZQ_BG_ITEM_INIT_NUM &&
      ZQGameModule::Instance().isUnlock(ZQGameModuleID::Recycle) &&
      (guide.nHelpID == 0 || (guide.nHelpID == kFullBagHelp && !guide.csvHelp)) &&
      _fullBagHelped.atLeast(kFullBagHelpInterval))
    guide.showHelp(kFullBagHelp);
}

void ZQPackageMain::reqBuyBag(int count) {
  BuyBagReqC2G req;
  req.set_buynum(count);
  send(req);
}

void ZQPackageMain::onBuyBagAckG2C(const BuyBagAckG2C& msg) {
  if (refused(msg.result())) return;
  // The answer carries the new size of the bag, not the number of places added, so it is assigned
  // and not summed.
  _nCapacity = msg.bagsize();
  uipackage::Instance().refreshItems();
}

void ZQPackageMain::onAddBagPlaceNtfG2C(const AddBagPlaceNtfG2C& msg) {
  _nCapacity = msg.bagsize();
  uipackage::Instance().refreshItems();
  notify("BuyBagResult_Success", _nCapacity);
}

void ZQPackageMain::onAddBagPlaceIntervalNtfG2C(const AddBagPlaceIntervalNtfG2C& msg) {
  // The time left is stored with the moment it was received, since it counts from there: 600
  // received at play time 1000 means 500 are left at 1100.
  setAutoUnlockPackTimeLeft(msg.interval());
  setAutoUnlockPackStartTime(playTime());
}

}  // namespace zq
