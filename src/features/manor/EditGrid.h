// The cells that can be decorated, of the own courtyard or of an interior: the height of the ground on each,
// and the edit object that stands there. One that was never laid out has no cells, and nothing fits.
#pragma once

#include <cstdint>
#include <vector>

namespace zq {

struct Decoration;

class EditGrid {
 public:
  struct Area {
    int x = 0, y = 0, width = 0, length = 0;
    bool contains(double posX, double posY) const;
  };
  // Where in a cell the host is asked for its height.
  enum class Sample { Corner, Centre };

  // Tells the host of the area. All cells are free.
  void layOut(const Area& area, Sample sample);

  void _addPosObject(int object, const Decoration& decoration) { occupy(decoration, object); }
  // Whoever holds its cells by now.
  void _removePosObject(const Decoration& decoration) { occupy(decoration, 0); }
  // On free cells, on ground that is level and of a whole height. Floors and walls need an anchor only.
  bool _canPutDown(const Decoration& decoration, int ignoredObject = 0) const;

 private:
  void occupy(const Decoration& decoration, int object);
  bool _isPosValid(std::int64_t x, std::int64_t y) const;
  // Of a valid cell.
  std::size_t _getPosIndex(std::int64_t x, std::int64_t y) const;
  int _getPosBuiltID(std::int64_t x, std::int64_t y) const { return _listPosObject[_getPosIndex(x, y)]; }
  bool _isPosEmpty(std::int64_t x, std::int64_t y) const { return _getPosBuiltID(x, y) == 0; }
  double _getPosHeight(std::int64_t x, std::int64_t y) const { return _listPosHeight[_getPosIndex(x, y)]; }

  Area _area;
  // Row by row.
  std::vector<double> _listPosHeight;
  std::vector<int> _listPosObject;  // 0 for a free cell
};

}  // namespace zq
