/*
 * Remembers the value that the server gives each treasure map and finds the table row that matches
 * item and value.
 */
#include "ectype/ZQTreasureMap.h"

#include "ectype/ZQCsvTreasure.h"
#include "item/ZQPackageMain.h"
#include "protocol/item_protocol.h"

namespace zq {

const ZQCsvTreasure* ZQTreasureMap::getTreasureCsv(int item) const {
  const auto value = _dicTreasureMapData.find(item);
  if (value == _dicTreasureMapData.end()) return nullptr;
  // One item can have several spots; the first whose value equals the stored one is taken.
  for (const ZQCsvTreasure* spot : ZQCsvTreasureManager::Instance().getDataListByItemID(item))
    if (spot->iPlayerVarValue == value->second) return spot;
  return nullptr;
}

void ZQTreasureMap::onOpenTreasureMapUsePanelNtfG2C(const OpenTreasureMapUsePanelNtfG2C& msg) {
  ZQPackageMain& bag = ZQPackageMain::Instance();
  // The message has an item id but the bag wants a guid, hence the lookup.
  if (const ItemData map = bag.getItemByItemID(msg.treasureid())) bag._addNewItem(map.guid());
}

void ZQTreasureMap::onTreasureMapDataNtfG2C(const TreasureMapDataNtfG2C& msg) {
  // Merged by id: maps that the message leaves out keep their value.
  for (const TreasureMapInfo& map : msg.treasureinfo())
    _dicTreasureMapData[map.treasureid()] = map.treasurevalue();
}

}  // namespace zq
