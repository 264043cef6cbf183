/*
 * Builds the item catalogue from the tables and answers lookups by id. loadData first makes a
 * plain item for each base row, then replaces those that have a fitting row in a second table.
 * _objects owns every item made, while _items and the maps by kind only point to them.
 */
#include "item/ZQItemManager.h"

#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvGem.h"
#include "item/ZQCsvDrink.h"
#include "item/ZQCsvManoritem.h"
#include "item/ZQItem.h"
#include "network/protocol.enums.h"
#include "protocol/item_define.h"
#include "relation/ZQCsvGift.h"

namespace zq {

// Goes with the extern template declaration in the header: other sources that include it rely on
// this instantiation.
template class Singleton<ZQItemManager>;

namespace {

// A drink made for this many levels below the player's is not offered any more.
constexpr int kMaxDrinkGap = 200;

}  // namespace

// Defined here because destroying the unique_ptr elements needs the complete ZQItem, which the
// header only declares.
ZQItemManager::ZQItemManager() = default;
ZQItemManager::~ZQItemManager() = default;

// Rows whose id has no base item, or whose base item fails the test, are skipped. The replaced
// object stays in _objects, so pointers to it remain valid. For a repeated id the last row wins.
template <class Item, class Row>
void ZQItemManager::specialise(Kind& kind, const std::vector<const Row*>& rows, int Row::*id,
                               bool (ZQItem::*fits)() const) {
  kind.clear();
  for (const Row* row : rows) {
    const ZQItem* plain = getItem(row->*id);
    if (!plain || !(plain->*fits)()) continue;
    kind[row->*id] = _items[row->*id] =
        _objects.emplace_back(std::make_unique<Item>(*plain->itemCsv, *row)).get();
  }
}

// The order matters. Plain items come first because specialise looks them up, and gifts come last
// because a ZQGiftItem changes its kind to other, after which isGem or isDrinkItem would fail.
// Clearing _objects destroys the items of an earlier load, and pointers handed out before with
// them.
bool ZQItemManager::loadData() {
  _items.clear();
  _objects.clear();
  for (const ZQCsvItem* row : ZQCsvItemManager::Instance().getDatas())
    if (row->iItemID) _items[row->iItemID] = _objects.emplace_back(std::make_unique<ZQItem>(*row)).get();
  specialise<ZQEquipItem>(_equips, ZQCsvEquipManager::Instance().getDatas(), &ZQCsvEquip::iEquipID,
                          &ZQItem::isEquip);
  specialise<ZQGemItem>(_gems, ZQCsvGemManager::Instance().getDatas(), &ZQCsvGem::iGemID, &ZQItem::isGem);
  specialise<ZQManorItem>(_manors, ZQCsvManoritemManager::Instance().getDatas(), &ZQCsvManoritem::iID,
                          &ZQItem::isManorItem);
  specialise<ZQDrinkItem>(_drinks, ZQCsvDrinkManager::Instance().getDatas(), &ZQCsvDrink::iID,
                          &ZQItem::isDrinkItem);
  specialise<ZQGiftItem>(_gifts, ZQCsvGiftManager::Instance().getDatas(), &ZQCsvGift::iID,
                         &ZQItem::isCanGift);
  return true;
}

const ZQItem* ZQItemManager::getItem(int itemId) const {
  const auto at = _items.find(itemId);
  return at == _items.end() ? nullptr : at->second;
}

const ZQItem* ZQItemManager::getItem(const ItemData& record) const {
  return record ? getItem(record.itemid()) : nullptr;
}

std::string ZQItemManager::getItemName(int itemId) const {
  const ZQItem* item = getItem(itemId);
  return item ? item->itemCsv->strName : std::string();
}

std::string ZQItemManager::getItemTypeText(int itemId) const {
  const ZQItem* item = getItem(itemId);
  if (!item) return "ZQ_ITEM_TYPE_INVALID2";
  if (item->isSpecial()) return gameText("ZQ_ITEM_TYPE_GIFT");
  // The type text is read from the row again, as iItemType of a gift has been overwritten.
  return ZQCommon::getItemTypeText(ZQCommon::getItemTypeByName(item->itemCsv->strType)).value_or("");
}

// Takes the smallest gap between level and limit for each quality. At level 60, limits 30, 50 and
// 70 give gaps 30, 10 and -10, so the drink for 50 is chosen. Equal gaps go to the lowest id,
// since the map is ordered and the comparison strict. A quality without a match adds nothing, so a
// position in the result doesn't tell the quality.
std::vector<int> ZQItemManager::getDrinkItems(int level) const {
  std::vector<int> drinks;
  for (int quality = EquipQualityType::EquipQuality_White; quality <= EquipQualityType::EquipQuality_Red;
       ++quality) {
    std::int64_t bestGap = kMaxDrinkGap;
    int chosen = 0;
    for (const auto& [id, drink] : _drinks) {
      const std::int64_t gap = std::int64_t{level} - drink->itemCsv->iLimitLevel;
      if (drink->itemCsv->iQuality != quality || gap < 0 || gap >= bestGap) continue;
      bestGap = gap;
      chosen = id;
    }
    if (chosen) drinks.push_back(chosen);
  }
  return drinks;
}

std::vector<int> ZQItemManager::getGemByPart(int part) const {
  std::vector<int> gems;
  for (const auto& [id, gem] : _gems)
    if (gem->canInsertPart(part)) gems.push_back(id);
  return gems;
}

// Items that aren't equipment also give Equip_ErrorPart, so callers can't tell them from an
// unknown id.
int ZQItemManager::getPartByEquipID(int itemId) const {
  const ZQItem* item = getItem(itemId);
  return item ? item->getPart() : EquipPart::Equip_ErrorPart;
}

bool ZQItemManager::isRegionTrigger(int itemId) const {
  const ZQItem* item = getItem(itemId);
  return item && item->isRegionTrigger();
}

bool ZQItemManager::isItemInTriggerRegion(int itemId) const {
  const ZQItem* item = getItem(itemId);
  return item && item->isInTriggerRegion();
}

}  // namespace zq
