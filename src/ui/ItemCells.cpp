/*
 * Puts items into cells, alone or as a list. Ids and counts are paired by position, and a skipped
 * id takes its count with it.
 */
#include "ui/ItemCells.h"

#include "ui/UIManager.h"

namespace zq {

void fillItemCell(const UIObject& cell, int itemId, std::int64_t count) {
  UIManager::Instance().quickSetItemByItemID(cell, itemId, {.countText = std::to_string(count)});
}

int fillItemCells(const UIObject& list, std::span<const int> ids, std::span<const int> counts,
                  const ItemCellsStyle& style) {
  int cells = 0;
  for (std::size_t i = 0; i < ids.size(); ++i) {
    // Ids 7, 0, 9 with counts 2, 5 give two cells: 7 with 2, and 9 without a count.
    if (ids[i] == 0) continue;
    ItemCell show;
    if (const int count = i < counts.size() ? counts[i] : 0; count != 0) {
      if (style.needed)
        show.needCount = std::int64_t{count};
      else
        show.countText = std::to_string(count);
    }
    const UIObject row = list->TryAddListItem();
    UIManager::Instance().quickSetItemByItemID(style.cell ? row->FindChild(style.cell) : row, ids[i], show);
    ++cells;
  }
  list->EndTryAddListItem();
  return cells;
}

}  // namespace zq
