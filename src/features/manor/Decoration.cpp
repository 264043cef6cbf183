/*
 * Turns server records and table rows into decorations, and resolves their ids to manor items. The
 * tests of kind go through manorItem, so an id that it rejects is of no kind at all.
 */
#include "manor/Decoration.h"

#include "csvtable/Columns.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQCsvInitdecoration.h"
#include "protocol/other_define.h"

namespace zq {

Decoration Decoration::of(const DecorationData& record) {
  return {record.decorationid(), record.posx(), record.posy(), record.dir(), record.guid()};
}

std::vector<Decoration> Decoration::listOf(const ZQCsvInitdecoration& set) {
  std::vector<Decoration> list;
  // The place in the set is the guid as well, so the third entry gets guid 3.
  for (std::uint32_t n = 1; n <= set.listIDecoration.size(); ++n)
    list.push_back({entryOf(set.listIDecoration, n), entryOf(set.listIPosX, n), entryOf(set.listIPosY, n),
                    entryOf(set.listIDir, n), UInt64(0, n)});
  return list;
}

std::optional<Decoration> Decoration::firstHouseOf(const ZQCsvCourtyard& courtyard) {
  if (const auto* set = ZQCsvInitdecorationManager::Instance().getDataByID(courtyard.iInitDecoration))
    for (const Decoration& one : listOf(*set))
      if (one.is(&ZQItem::isHouse)) return one;
  return std::nullopt;
}

const ZQItem* Decoration::item() const { return manorItem(decorationid); }

bool Decoration::is(bool (ZQItem::*kind)() const) const {
  const ZQItem* known = item();
  return known && (known->*kind)();
}

const ZQItem* manorItem(int itemId) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  // The row is checked here, so whoever gets an item may read manorCsv without a test, as EditGrid
  // does.
  return item && item->isManorItem() && item->manorCsv ? item : nullptr;
}

}  // namespace zq
