// The catalogue: one object for each item id, built at start-up. Pointers to them are valid for the whole
// run.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"

namespace zq {

class ItemData;
class ZQItem;

class ZQItemManager final : public Singleton<ZQItemManager> {
 public:
  ZQItemManager();
  ~ZQItemManager();
  bool loadData();

  // Null for an id without a row, and for an empty record.
  const ZQItem* getItem(int itemId) const;
  const ZQItem* getItem(const ItemData& record) const;
  // Empty for an id without a row.
  std::string getItemName(int itemId) const;
  std::string getItemTypeText(int itemId) const;

  // The best drink of each quality that a player of this level may have, the poorest first.
  std::vector<int> getDrinkItems(int level) const;
  // Parts are of EquipPart.
  std::vector<int> getGemByPart(int part) const;
  int getPartByEquipID(int itemId) const;
  bool isRegionTrigger(int itemId) const;
  bool isItemInTriggerRegion(int itemId) const;

 private:
  using Kind = std::map<int, const ZQItem*>;
  template <class Item, class Row>
  void specialise(Kind& kind, const std::vector<const Row*>& rows, int Row::*id,
                  bool (ZQItem::*fits)() const);

  // A gift takes the place of a gem or a drink in _items, which then lives on in the map of its kind.
  std::vector<std::unique_ptr<ZQItem>> _objects;
  std::unordered_map<int, const ZQItem*> _items;
  Kind _equips, _gems, _manors, _drinks, _gifts;
};
extern template class Singleton<ZQItemManager>;

}  // namespace zq
