/*
 * Keeps two arrays over one rectangle of cells, the ground's height and the object on it, and
 * decides from them whether a decoration fits. layOut must come first, since it sizes both and
 * frees the cells; occupy then marks or clears footprints, and _canPutDown reads the result.
 */
#include "manor/EditGrid.h"

#include "host/EditObjects.h"
#include "host/Scene.h"
#include "item/ZQCsvManoritem.h"
#include "item/ZQItem.h"
#include "manor/Decoration.h"
#include "manor/manor.enums.h"

namespace zq {
namespace {

constexpr double kHeightTolerance = 0.002;

bool isWhole(double height) {
  // The tolerance goes in before rounding down so that a height just below a whole one passes:
  // 2.999 becomes 3.001, floors to 3 and is 0.001 off, while 2.5 is 0.5 off.
  return std::abs(height - std::floor(height + kHeightTolerance)) <= kHeightTolerance;
}

// Whether `test` holds for every cell of the footprint, of which floors and walls have none. The cells are 64
// bits wide since the anchor may be anything that a server sends.
bool allCells(const Decoration& decoration, const ZQItem& item, auto test) {
  if (item.isFloor() || item.isWall()) return true;
  int width = item.manorCsv->iWidth, length = item.manorCsv->iLength;
  // An item of width 2 and length 3 covers three columns and two rows when it faces east or west.
  if (decoration.dir == EManorDir::X_EAST || decoration.dir == EManorDir::X_WEST) std::swap(width, length);
  for (std::int64_t row = 0; row < length; ++row)
    for (std::int64_t column = 0; column < width; ++column)
      if (!test(decoration.posx + column, decoration.posy + row)) return false;
  return true;
}

}  // namespace

bool EditGrid::Area::contains(double posX, double posY) const {
  return posX >= x && posX - x < width && posY >= y && posY - y < length;
}

void EditGrid::layOut(const Area& area, Sample sample) {
  _area = area;
  CS_SetEditArea(area.x, area.y, area.width, area.length);
  const double inset = sample == Sample::Centre ? 0.5 : 0;
  _listPosHeight.clear();
  for (int row = 0; row < area.length; ++row)
    for (int column = 0; column < area.width; ++column)
      _listPosHeight.push_back(CS_GetEditPosHeight(area.x + inset + column, area.y + inset + row));
  _listPosObject.assign(_listPosHeight.size(), 0);
}

bool EditGrid::_isPosValid(std::int64_t x, std::int64_t y) const {
  return _area.contains(static_cast<double>(x), static_cast<double>(y));
}

std::size_t EditGrid::_getPosIndex(std::int64_t x, std::int64_t y) const {
  // In an area at 10, 20 with width 5, the cell 12, 21 has the index 1 * 5 + 2 = 7.
  return static_cast<std::size_t>((y - _area.y) * _area.width + (x - _area.x));
}

void EditGrid::occupy(const Decoration& decoration, int object) {
  const ZQItem* item = _listPosObject.empty() ? nullptr : decoration.item();
  if (!item) return;
  // Cells outside the area are passed over, and the true keeps the walk going.
  allCells(decoration, *item, [&](std::int64_t x, std::int64_t y) {
    if (_isPosValid(x, y)) _listPosObject[_getPosIndex(x, y)] = object;
    return true;
  });
}

bool EditGrid::_canPutDown(const Decoration& decoration, int ignoredObject) const {
  const ZQItem* item = decoration.item();
  // The anchor is checked before its height is read, since _getPosHeight doesn't test its cell.
  if (!item || !_isPosValid(decoration.posx, decoration.posy)) return false;
  const double anchorHeight = _getPosHeight(decoration.posx, decoration.posy);
  return allCells(decoration, *item, [&](std::int64_t x, std::int64_t y) {
    if (!_isPosValid(x, y)) return false;
    if (!_isPosEmpty(x, y) && _getPosBuiltID(x, y) != ignoredObject) return false;
    const double height = _getPosHeight(x, y);
    return std::abs(height - anchorHeight) <= kHeightTolerance && isWhole(height);
  });
}

}  // namespace zq
