// Item cells with their counts: one, or a list of them from the parallel columns of a table row.
#pragma once

#include <cstdint>
#include <span>

#include "host/Dialogs.h"

namespace zq {

void fillItemCell(const UIObject& cell, int itemId, std::int64_t count);

struct ItemCellsStyle {
  const char* cell = nullptr;  // the child of a list's row that is the cell; the row itself without one
  bool needed = false;         // the counts are costs, shown behind what the bag holds
};
// Refills the list, and tells how many cells it has. Ids of 0 are left out; a count that is 0 or missing
// isn't shown.
int fillItemCells(const UIObject& list, std::span<const int> ids, std::span<const int> counts = {},
                  const ItemCellsStyle& style = {});

}  // namespace zq
