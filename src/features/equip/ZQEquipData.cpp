/*
 * Indexes the strengthening and gem tables by part, level and gem id, so that later questions are
 * map lookups instead of table scans. loadData() builds the indexes from the tables and the item
 * registry and has to run before the lookups. The maps hold pointers to rows that belong to the
 * table managers. The master icons bypass these indexes and read the set tables directly.
 */
#include "equip/ZQEquipData.h"

#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQCsvGemset.h"
#include "equip/ZQCsvStrengthen.h"
#include "equip/ZQCsvStrengthencost.h"
#include "equip/ZQCsvStrengthenset.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"

namespace zq {
namespace {

template <class Table>
std::optional<std::string> masterIcon(int level, std::string_view defaultKey) {
  // Level 0 means that no master level is reached yet, which has a default icon; a reached level
  // without a row gives nothing.
  if (level == 0) return gameText(defaultKey);
  const auto* row = Table::Instance().getDataByLevel(level);
  return row ? std::optional(row->strIcon) : std::nullopt;
}

}  // namespace

void ZQEquipData::loadData() {
  _parts.clear();
  _lowerGems.clear();
  for (const auto* row : ZQCsvStrengthenManager::Instance().getDatas())
    _parts[row->iPart].strengthenRows[row->iLevel] = row;
  // Stops at the first gap: rows for levels 1, 2 and 4 give a maximum of 2, and a part without a
  // row for level 1 stays at 0.
  for (auto& [id, part] : _parts)
    while (part.strengthenRows.contains(part.maxStrengthenLevel + 1)) ++part.maxStrengthenLevel;

  const auto& items = ZQItemManager::Instance();
  for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part) {
    auto& gems = _parts[part].gems;
    for (const int id : items.getGemByPart(part))
      if (const ZQItem* gem = items.getItem(id); gem && gem->gemCsv) gems.push_back(gem->gemCsv);
    // getEmbedablePartMaxGemLevel() takes the first gem that qualifies as the best one, and so
    // depends on this order.
    std::ranges::sort(gems, std::greater(), &ZQCsvGem::iLevel);
  }
  // When several gems compose into the same target, emplace keeps the first row of the table.
  for (const auto* row : ZQCsvGemManager::Instance().getDatas()) _lowerGems.emplace(row->iComposeTarget, row);
}

const ZQEquipData::Part& ZQEquipData::_getPart(int part) const {
  // Unknown parts share this empty entry, so a lookup neither fails nor adds to the map.
  static const Part none;
  const auto at = _parts.find(part);
  return at == _parts.end() ? none : at->second;
}

const ZQCsvStrengthen* ZQEquipData::getStrengthenData(int part, int level) const {
  const auto& rows = _getPart(part).strengthenRows;
  const auto at = rows.find(level);
  return at == rows.end() ? nullptr : at->second;
}

int ZQEquipData::getMaxStrengthenLevel(int part) const { return _getPart(part).maxStrengthenLevel; }

// A base of 100 with a bonus of 20 at that level gives 120; without a row for the level it stays
// 100, and a base of 0 stays 0 whatever the bonus.
int ZQEquipData::getStrengthenedValue(const ZQCsvEquip& equip, int index, int part, int level) const {
  const int base = entryOf(equip.listIAttrValue, index);
  const ZQCsvStrengthen* row = base != 0 ? getStrengthenData(part, level) : nullptr;
  return row ? base + entryOf(row->listIAttrValue, index) : base;
}

bool ZQEquipData::isBreakThroughLevel(int level) {
  const auto* cost = ZQCsvStrengthencostManager::Instance().getDataByLevel(level);
  return cost && cost->bIsBreakThroughLevel;
}

std::span<const ZQCsvGem* const> ZQEquipData::getGemsByLevel(int part) const { return _getPart(part).gems; }

const ZQCsvGem* ZQEquipData::getLowerGem(int gemId) const {
  const auto at = _lowerGems.find(gemId);
  return at == _lowerGems.end() ? nullptr : at->second;
}

std::optional<std::string> ZQEquipData::getStrengthenMasterIcon() const {
  return masterIcon<ZQCsvStrengthensetManager>(ZQEquipMain::Instance().getStrengthenSetLevel(),
                                               "uipackage_masterstrengthen_default_icon");
}

std::optional<std::string> ZQEquipData::getGemMasterIcon() const {
  return masterIcon<ZQCsvGemsetManager>(ZQEquipMain::Instance().getGemSetLevel(),
                                        "uipackage_mastergem_default_icon");
}

}  // namespace zq
