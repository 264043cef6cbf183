// What an item's buttons do, the offers for quick use, and items that belong to a place.
#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/core.enums.h"
#include "ectype/ZQCsvTreasure.h"
#include "ectype/ZQTreasureMap.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiequipmain.h"
#include "item/ZQCsvItemcompose.h"
#include "item/ZQCsvRestore.h"
#include "item/ZQItem.h"
#include "item/ZQPackageMain.h"
#include "item/item.enums.h"
#include "item/uidrug.h"
#include "item/uiitemcompose.h"
#include "item/uiiteminfo.h"
#include "item/uiitemsource.h"
#include "item/uiitemuseslider.h"
#include "item/uipackage.h"
#include "item/uiquickuse.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetegg.h"
#include "pet/uipetmain.h"
#include "protocol/item_protocol.h"
#include "shared/ZQGameModule.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCutEventManager.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/skill.enums.h"
#include "task/uitaskinteract.h"
#include "trade/uitrade.h"
#include "ui/UIManager.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// How near the player must stand to dig.
constexpr double kTreasureRange = 1;

void hideBag() {
  if (uipackage& bag = uipackage::Instance(); bag.IsShow()) bag.SetShow(false);
}

// While the module is locked, the player is told the level that opens it, and the bag stays as it
// was.
void openEquipPage(int module, int page, std::string_view lockedText) {
  const ZQGameModule& modules = ZQGameModule::Instance();
  if (!modules.isUnlock(module)) return notify(lockedText, modules.getUnlockLevel(module));
  uiequipmain::Instance().showUI(page);
  hideBag();
}

// Takes two steps unless the pet screen is already open: the first use only opens its skill page
// and sends nothing, and a second use with the screen open asks to learn from the book.
void usePetSkillBook(const UInt64& guid) {
  if (uipetmain::Instance().IsShow()) {
    ZQPetManager::Instance().reqLearnPetSkill(guid);
    uipetegg::Instance().SetShow(false);
  } else {
    uipetmain::Instance().show(uipetmain::Skill);
    hideBag();
  }
}

// Fills the two fields that plain and special use requests have in common; reqUseItem adds the
// parameter to the special one.
template <class Request>
Request useOf(const UInt64& guid, int count) {
  Request req;
  req.set_guid(guid);
  req.set_usecount(count);
  return req;
}

// Not over the login screens, loading, cut scenes and photos, where an offer could accept itself unseen.
bool isTimeForOffers() {
  // Lists the states that allow offers rather than those that forbid them, so a newly added state
  // starts out without offers.
  const int state = UIManager::Instance().getUIState();
  return (state == UIConstants::UISTATE_MAIN || state == UIConstants::UISTATE_HOUSE) &&
         !ZQArena::Instance().isRunning();
}

}  // namespace

// The first check that fails decides the answer, in the order of presence, level, health and
// place. `param` is filled only for a level that is too low, where it holds the level needed. A
// row with a level limit of 0 has no limit.
ZQPackageMain::UseCheck ZQPackageMain::checkCanUseItem(const UInt64& guid) const {
  const ZQItem* item = getKindByOnlyId(guid);
  if (!item) return {UseItemCheckResult::NoItem};
  const ZQCsvItem& row = *item->itemCsv;
  if (row.iLimitLevel > 0 && player().getLevel() < row.iLimitLevel)
    return {UseItemCheckResult::LevelNotReach, row.iLimitLevel};
  if (item->isRestore()) {
    // A restoring item without a row in the restore table counts as missing, since its effect
    // can't be judged.
    const auto* potion = ZQCsvRestoreManager::Instance().getDataByID(row.iItemID);
    if (!potion) return {UseItemCheckResult::NoItem};
    // Full health refuses only what would restore health, by a fixed amount or by percent. Any
    // other restoring item passes this check at full health too.
    if (player().getHP() >= player().getHPMax() && (potion->iHP > 0 || potion->iHPPercent > 0))
      return {UseItemCheckResult::HPIsFull};
  }
  if (item->isRegionTrigger() && !item->isInTriggerRegion()) return {UseItemCheckResult::NotCorrectRegion};
  return {UseItemCheckResult::CheckPass};
}

// A passed check has no case and prints nothing. `param` goes into the text about the level alone.
void ZQPackageMain::printUseItemErrorInfo(int result, int param) {
  switch (result) {
    case UseItemCheckResult::NoItem:
      return notify("UseItemCheckResult_NoItem");
    case UseItemCheckResult::LevelNotReach:
      return notify("UseItemCheckResult_LevelNotReach", param);
    case UseItemCheckResult::HPIsFull:
      return notify("ItemMainFunc_HPIsFull");
    case UseItemCheckResult::MPIsFull:
      return notify("ItemMainFunc_MPIsFull");
    case UseItemCheckResult::NotCorrectRegion:
      return notify("ItemMainFunc_NotCorrectRegion");
  }
}

// The smaller of the stack and the item's input limit: with a limit of 10, a stack of 30 gives 10
// and a stack of 4 gives 4.
int ZQPackageMain::getUseCount(const UInt64& guid) const {
  const ZQItem* item = getKindByOnlyId(guid);
  return item ? std::min(getItemByOnlyId(guid).itemnum(), item->itemCsv->iMaxInputCount) : 0;
}

// Does nothing when the stack has left the bag, or for a function without a case. `count` matters
// to Use alone: splitting from here takes one item, and the other functions open a screen or hand
// the guid on.
void ZQPackageMain::doItemFunction(const UInt64& guid, int function, std::optional<int> count) {
  const ZQItem* item = getKindByOnlyId(guid);
  if (!item) return;
  const ZQCsvItem& row = *item->itemCsv;
  switch (function) {
    case EItemFunction::Use:
      return useItem(guid, *item, count);
    case EItemFunction::Insert:
      return openEquipPage(ZQGameModuleID::Equip_Gem, uiequipmain::Gem, "ItemMainFunc_GemLocked");
    case EItemFunction::Star:
      return openEquipPage(ZQGameModuleID::Equip_Star, uiequipmain::Star, "ItemMainFunc_EnhanceLocked");
    case EItemFunction::Strengthen:
      return openEquipPage(ZQGameModuleID::Equip_Strengthen, uiequipmain::Strengthen,
                           "ItemMainFunc_RefineLocked");
    case EItemFunction::Equip:
      return ZQEquipMain::Instance().equip(guid);
    case EItemFunction::Restore:
      return uidrug::Instance().show();
    case EItemFunction::Synthetise:
      // An item whose recipe has no row in the compose table opens no window.
      if (ZQCsvItemcomposeManager::Instance().getDataByID(row.iRecipe))
        uiitemcompose::Instance().show(row.iItemID);
      return;
    case EItemFunction::Resolve:
      doItemSplitOperation(guid, 1);
      return;
    case EItemFunction::Access:
      return uiitemsource::Instance().show(row.iItemID);
    case EItemFunction::Auction:
      hideBag();
      return uitrade::Instance().showByGUID(guid);
  }
}

// Runs the checks, then lets the first kind that fits decide what happens. Only the last branch
// reads `count`: an item of no special kind is sent only if the caller gave one, while singing
// items and pet eggs take as many as getUseCount allows.
void ZQPackageMain::useItem(const UInt64& guid, const ZQItem& item, std::optional<int> count) {
  if (const auto [result, param] = checkCanUseItem(guid); result != UseItemCheckResult::CheckPass)
    return printUseItemErrorInfo(result, param);
  // A horn is no more than the way to its window.
  if (ZQOpenUIAction::Instance().openUI(item.itemCsv->iItemID)) return;
  const int most = getUseCount(guid);
  // Raised before the kinds are told apart, so it also goes out for a pet egg that is turned away
  // below.
  ZQCutEventManager::Instance().onEvent(player(), ECutEventType::UseItem);
  if (item.isTreatureMap()) {
    // Only asks leave to dig. onPreUseItemAckG2C carries on from there, once the server has
    // agreed.
    reqPreUseItem(guid);
  } else if (item.itemCsv->iSing > 0) {
    uiitemuseslider::Instance().playSing(guid, most);
  } else if (item.isPetSkillBook()) {
    usePetSkillBook(guid);
  } else if (item.isPetEgg()) {
    // With no room for another pet the egg is not sent, and the pet egg window keeps its state.
    if (ZQPetManager::Instance().getPetCount() >= ZQConfig::Instance().iPetHoleMaxNum)
      return notify("PetMaxAlready");
    doItemUseOperation(guid, most);
    uipetegg::Instance().SetShow(false);
  } else if (count) {
    // Of food and potions, each touch takes more.
    ZQDrovNetwork::Instance().sendAfter(useOf<UseItemReqC2G>(guid, *count),
                                        [](const UseItemReqC2G&) { return false; });
  }
}

// Whether a parameter was given picks the request, not its value: a parameter of 0 still sends the
// special one.
void ZQPackageMain::reqUseItem(const UInt64& guid, int count, std::optional<int> param) {
  if (!param) {
    send(useOf<UseItemReqC2G>(guid, count));
    return;
  }
  auto special = useOf<UseSpecialItemReqC2G>(guid, count);
  special.set_param(*param);
  send(special);
}

void ZQPackageMain::reqPreUseItem(const UInt64& guid) {
  PreUseItemReqC2G req;
  req.set_guid(guid);
  send(req);
}

// Second half of using a treasure map. The map may have left the bag while the answer was on its
// way, so it is looked up again and its kind checked before the player moves or digs.
void ZQPackageMain::onPreUseItemAckG2C(const PreUseItemAckG2C& msg) {
  const UInt64 guid = msg.guid();
  const ZQItem* item = getKindByOnlyId(guid);
  if (msg.result() != ESysErrorType::ESuccess || !item || !item->isTreatureMap()) return;
  const ZQCsvItem& row = *item->itemCsv;
  const ZQCsvTreasure* treasure = ZQTreasureMap::Instance().getTreasureCsv(row.iItemID);
  if (!treasure) return;
  const ZQVector2 pos = player().getPos();
  // Too far away, the player is sent walking to the spot and no use is requested. Within range the
  // map is used, after the singing if its row asks for it.
  if (ZQCommon::getDistanceByPos(pos, {treasure->fPosX, treasure->fPosY}) > kTreasureRange) {
    player().findPathCsv(row.iItemID, EDstCharType::Treasure);
    player().setShowPath(true);
  } else if (row.iSing > 0) {
    ZQPlayerSkill::Instance().doSkill(SkillConst::TreasureMapSkillID, player().getID(), pos);
    uiitemuseslider::Instance().playSing(guid, 1);
  } else {
    doItemUseOperation(guid, 1);
  }
}

// The request names the cooldown type and not the item, so a type of 0 leaves nothing to ask
// about.
void ZQPackageMain::reqItemCD(const ZQItem& item) {
  if (item.itemCsv->iCDType == 0) return;
  ItemCDReqC2G req;
  req.set_itemtype(item.itemCsv->iCDType);
  send(req);
}

void ZQPackageMain::onItemCDAckG2C(const ItemCDAckG2C& msg) { uiiteminfo::Instance().refreshCD(msg); }

void ZQPackageMain::reqCheckup(const UInt64& guid) {
  ItemCheckUpReqC2G req;
  req.set_guid(guid);
  send(req);
}

// Anything but equipment needs only the shortcut mark and the level. Equipment must also fit the
// profession and either fill an empty part or score strictly higher than the piece worn there: 121
// against 120 is offered, 120 against 120 is not.
bool ZQPackageMain::_canQuickUse(const UInt64& guid) const {
  const ZQItem* item = getKindByOnlyId(guid);
  if (!item || item->itemCsv->iShortCut == EItemQuickUse::No ||
      item->itemCsv->iLimitLevel > player().getLevel())
    return false;
  if (!item->isEquip()) return true;
  if (!item->equipCsv || !item->fitsProfession(player().getProfession())) return false;
  ZQEquipMain& equipment = ZQEquipMain::Instance();
  const ItemData worn = equipment.getEquipInfo(item->getPart());
  return !worn ||
         equipment.getEquipQuickUseScore(getItemByOnlyId(guid)) > equipment.getEquipQuickUseScore(worn);
}

// A stack already on offer keeps its place in the list. The flag makes the next update judge the
// list again.
void ZQPackageMain::_addNewItem(const UInt64& guid) {
  if (std::ranges::count(_listNewItems, guid) || !_canQuickUse(guid)) return;
  _listNewItems.push_back(guid);
  _offerBasis.bagChanged = true;
}

// Tells whether anything the offers depend on has changed since the last call, and remembers the
// new state. Asking uses the changes up: a second call straight after returns false.
bool ZQPackageMain::takeOfferChanges() {
  // Keeps the array as long as the range of parts, because the loop below counts up from the first
  // part, one for each entry.
  static_assert(std::tuple_size_v<decltype(_offerBasis.worn)> ==
                ZQEquipMain::EquipEndPart - ZQEquipMain::EquipStartPart + 1);
  bool changed = std::exchange(_offerBasis.bagChanged, false);
  // Each value is taken even if an earlier one has already changed. Stopping at the first would
  // leave the others to be reported by a later call, and the offers scored once more for nothing.
  const auto take = [&changed](auto& kept, const auto& now) {
    if (kept == now) return;
    kept = now;
    changed = true;
  };
  take(_offerBasis.level, player().getLevel());
  take(_offerBasis.profession, player().getProfession());
  int part = ZQEquipMain::EquipStartPart;
  for (Record& worn : _offerBasis.worn) take(worn, ZQEquipMain::Instance().getEquipInfo(part++));
  return changed;
}

void ZQPackageMain::_updateNewItemList() {
  // takeOfferChanges must stand last: while the list is empty or the bag is still awaited it isn't
  // called, and the changes stay there for the first real judging.
  if (!_listNewItems.empty() && !_bOffersWait && takeOfferChanges())
    std::erase_if(_listNewItems, [this](const UInt64& guid) { return !_canQuickUse(guid); });
  uiquickuse& popup = uiquickuse::Instance();
  // The newest offer is shown first. When the time isn't right only the popup goes; the list is
  // kept, and its last offer returns later.
  if (!_listNewItems.empty() && isTimeForOffers())
    popup.show(_listNewItems.back());
  else if (popup.IsShow())
    popup.SetShow(false);
}

void ZQPackageMain::quickUseItem(const UInt64& guid, bool use) {
  if (use) {
    const ZQItem* item = getKindByOnlyId(guid);
    if (!item) return;
    // Passing a count is what lets useItem send an item of no special kind. The offer is dropped
    // below even if the use is then refused.
    doItemFunction(guid, item->getMainFunc(), getUseCount(guid));
  }
  _removeNewItem(guid);
}

// Keeps each guid once, however often its stack is reported.
void ZQPackageMain::_addRegionItem(const UInt64& guid) {
  if (!std::ranges::count(_listRegionItems, guid)) _listRegionItems.push_back(guid);
}

// An open dialog looks after itself, and no other item is brought up meanwhile. Otherwise each
// guid is looked up again, so one whose stack has gone is passed over.
void ZQPackageMain::_updateRegionItem() {
  uitaskinteract& dialog = uitaskinteract::Instance();
  if (dialog.isShowRegionItem()) return dialog.checkItemInRegion();
  for (const UInt64& guid : _listRegionItems)
    if (const ZQItem* item = getKindByOnlyId(guid); item && item->isInTriggerRegion())
      dialog.showRegionItem(guid);
}

}  // namespace zq
