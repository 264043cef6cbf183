#pragma once

#include <optional>
#include <vector>

#include "common/ZQInt64.h"

namespace zq {

class DecorationData;
class ZQItem;
struct ZQCsvCourtyard;
struct ZQCsvInitdecoration;

// A manor item that stands on a cell. The anchor is the cell of its footprint with the lowest x and y.
struct Decoration {
  static Decoration of(const DecorationData& record);
  // With guids from 1, in the order of the set.
  static std::vector<Decoration> listOf(const ZQCsvInitdecoration& set);
  // With which a courtyard begins, if it has one.
  static std::optional<Decoration> firstHouseOf(const ZQCsvCourtyard& courtyard);

  // Null unless it is a manor item.
  const ZQItem* item() const;
  // By one of ZQItem's tests: is(&ZQItem::isFloor).
  bool is(bool (ZQItem::*kind)() const) const;

  int decorationid = 0;
  int posx = 0, posy = 0;
  int dir = 0;  // EManorDir
  UInt64 guid = {};
  bool operator==(const Decoration&) const = default;
};

// Null for an id that isn't that of a manor item with its row.
const ZQItem* manorItem(int itemId);

}  // namespace zq
