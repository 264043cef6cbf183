#include "item/ZQItemManager.h"

#include "item/ZQCsvItem.h"
#include "item/ZQItem.h"

ZQItemManager::ZQItemManager() = default;
ZQItemManager::~ZQItemManager() = default;

void ZQItemManager::loadData() {
  for (const ZQCsvItem* row : ZQCsvItemManager::Instance().getDatas())
    if (row->iItemID) _items[row->iItemID] = std::make_unique<ZQItem>(*row);
}

const ZQItem* ZQItemManager::getItem(int itemId) const {
  const auto at = _items.find(itemId);
  return at == _items.end() ? nullptr : at->second.get();
}
