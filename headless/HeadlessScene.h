// Scenes as text files, floors as grids of cells. A file under the data directory's world/ is named after the
// scene model; a floor begins with its name and lists its cells from north to south, a character a cell of
// one world unit:
//
//   floor floor_1
//   #######
//   #..s12#
//   #######
//
// "#" is blocked, a digit is a height, "s" safe ground and "d" the edge of a drop, both of height 0, anything
// else plain ground. A line "object NAME X Z WIDTH DEPTH" before the floors says what ground an object
// covers.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"

namespace zq {

class HeadlessScene final : public Singleton<HeadlessScene> {
 public:
  struct Cell {
    bool walkable = false, safe = false;
    double height = 0;
    int mask = 0;
  };
  // Blocked outside the floor.
  Cell cell(const ZQVector2& pos) const;
  // The straight way from one point towards another, up to where it ends.
  ZQVector2 walkLine(const ZQVector2& from, const ZQVector2& to, double maxStep) const;
  // The points to walk through, without the start; empty when no way leads there.
  std::vector<ZQVector2> findPath(const ZQVector2& from, const ZQVector2& to) const;
  // The nearest walkable point, within a few cells.
  std::optional<ZQVector2> nearestWalkable(const ZQVector2& wanted) const;

  bool isInObject(const std::string& object, const ZQVector2& pos) const;

  // Loads end one after the other, and each is reported, also one that isn't wanted any more.
  void changeScene(const std::string& model);
  bool changeFloor(const std::string& floor);
  const std::string& sceneName() const { return _scene; }
  const std::string& floorName() const { return _floor; }
  bool isFloorLoaded() const { return !_floor.empty(); }
  double progress() const;

  std::string dataPath;
  int state = 0;  // what the logic said last of where the player is
  std::map<int, bool> openChannels, openLadders, runningCarriers;
  std::map<int, double> carrierTimes;

 private:
  using Grid = std::vector<std::string>;
  bool readScene(const std::string& model);
  const Grid* grid() const;

  std::string _scene, _floor;
  std::map<std::string, Grid> _floors;
  std::map<std::string, std::pair<ZQVector2, ZQVector2>> _objects;  // their low and high corners
  double _loadStart = 0, _loadEnd = 0;
};

}  // namespace zq
