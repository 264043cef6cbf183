/*
 * Serves the ground of a scene from a text file, where a character is a cell of one by one.
 * changeScene and changeFloor take time on HeadlessHost's clock and report to ZQSceneManager when
 * done. The walking queries rest on cell, which reads the current floor: walkLine samples a
 * straight line, findPath searches around obstacles, and nearestWalkable moves a target onto
 * ground. While no floor is set, cell finds nothing to walk on.
 */
#include "headless/HeadlessScene.h"

#include "common/Files.h"
#include "common/Text.h"
#include "headless/HeadlessHost.h"
#include "host/Actors.h"
#include "host/Scene.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kSceneTime = 1, kFloorTime = 0.3;
constexpr double kMaxStep = 1;  // of height, on foot
constexpr int kSearchRadius = 6;
constexpr double kFar = 1e6;  // no floor is as large, whatever a server says

// Clamps before the cast, since converting a double outside the range of int is undefined. fmax
// also turns a NaN into -kFar, which lies off the grid.
int cellOf(double value) { return static_cast<int>(std::fmin(std::fmax(std::floor(value), -kFar), kFar)); }
std::pair<int, int> at(const ZQVector2& pos) { return {cellOf(pos.fX), cellOf(pos.fY)}; }
ZQVector2 middle(int column, int row) { return {column + 0.5, row + 0.5}; }
}  // namespace

// Clears the old scene before it looks at the text, so a failed read leaves no floors or objects.
// Rows before the first "floor " line are ignored, and blank lines make no row.
bool HeadlessScene::readScene(const std::string& model) {
  const auto text = readFile(dataPath + "world/" + model + ".txt");
  _floors.clear();
  _objects.clear();
  if (!text) return false;
  Grid* grid = nullptr;
  for (const std::string& line : split(*text, "\n")) {
    if (const auto words = split(line, " "); words.size() == 6 && words[0] == "object") {
      const auto number = [&words](int at) { return toNumber(words[at]).value_or(0); };
      // Stores two corners from a corner and a size: "object gate 3 4 2 1" becomes (3, 4) to (5,
      // 5).
      _objects[words[1]] = {{number(2), number(3)}, {number(2) + number(4), number(3) + number(5)}};
    } else if (line.starts_with("floor "))
      grid = &_floors[trim(line.substr(6))];
    else if (grid && !line.empty())
      grid->insert(grid->begin(), line);  // the last line is the southernmost, row 0
  }
  return true;
}

bool HeadlessScene::isInObject(const std::string& object, const ZQVector2& pos) const {
  const auto found = _objects.find(object);
  if (found == _objects.end()) return false;
  const auto& [low, high] = found->second;
  // The upper edges are outside, so objects that touch don't share a position.
  return pos.fX >= low.fX && pos.fX < high.fX && pos.fY >= low.fY && pos.fY < high.fY;
}

const HeadlessScene::Grid* HeadlessScene::grid() const {
  const auto found = _floors.find(_floor);
  return found == _floors.end() ? nullptr : &found->second;
}

// Rows may differ in length, so the column is checked against its own row. Off the grid and '#'
// give an empty Cell. A digit is walkable ground of that height, 's' is safe, 'd' has mask 16, and
// other characters are plain ground at height 0.
HeadlessScene::Cell HeadlessScene::cell(const ZQVector2& pos) const {
  const Grid* floor = grid();
  const auto [column, row] = at(pos);
  if (!floor || row < 0 || row >= static_cast<int>(floor->size())) return {};
  const std::string& line = (*floor)[row];
  if (column < 0 || column >= static_cast<int>(line.size()) || line[column] == '#') return {};
  const char c = line[column];
  return {true, c == 's', c >= '0' && c <= '9' ? static_cast<double>(c - '0') : 0, c == 'd' ? 16 : 0};
}

// Returns the last good sample, or exactly `to` when the whole line is passable, so callers can
// compare with ==. Samples lie less than a quarter apart: a length of 2 gives 9 steps. maxStep
// limits the change between neighbouring samples, so a long slope can still climb high.
ZQVector2 HeadlessScene::walkLine(const ZQVector2& from, const ZQVector2& to, double maxStep) const {
  const double length = (to - from).length();
  const int steps = cellOf(length * 4) + 1;
  ZQVector2 last = from;
  for (int i = 1; i <= steps; ++i) {
    const ZQVector2 next = i == steps ? to : from + (to - from) * (static_cast<double>(i) / steps);
    if (!cell(next).walkable || std::abs(cell(next).height - cell(last).height) > maxStep) return last;
    last = next;
  }
  return to;
}

// Looks 6 cells each way, a square of 13 by 13, and returns the middle of the nearest walkable
// one. At equal distance the first found stays, from the lowest row and then the lowest column.
std::optional<ZQVector2> HeadlessScene::nearestWalkable(const ZQVector2& wanted) const {
  if (cell(wanted).walkable) return wanted;
  const auto [column, row] = at(wanted);
  std::optional<ZQVector2> best;
  for (int y = row - kSearchRadius; y <= row + kSearchRadius; ++y)
    for (int x = column - kSearchRadius; x <= column + kSearchRadius; ++x)
      if (const ZQVector2 pos = middle(x, y); cell(pos).walkable)
        if (!best || (pos - wanted).lengthSqr() < (*best - wanted).lengthSqr()) best = pos;
  return best;
}

// Searches breadth first from the goal, so before maps a cell to the next one towards the goal and
// the path needs no reversing. The height limit is the same both ways, which lets the search run
// backwards. An empty result means no path.
std::vector<ZQVector2> HeadlessScene::findPath(const ZQVector2& from, const ZQVector2& to) const {
  if (!cell(from).walkable || !cell(to).walkable) return {};
  if (walkLine(from, to, kMaxStep) == to) return {to};
  const auto start = at(from), goal = at(to);
  // The goal points to itself, which marks it as visited.
  std::map<std::pair<int, int>, std::pair<int, int>> before{{goal, goal}};
  std::deque<std::pair<int, int>> open{goal};
  while (!open.empty() && !before.contains(start)) {
    const auto [x, y] = open.front();
    open.pop_front();
    const double height = cell(middle(x, y)).height;
    for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) {
      const std::pair next{x + dx, y + dy};
      const Cell ground = cell(middle(next.first, next.second));
      if (!ground.walkable || std::abs(ground.height - height) > kMaxStep) continue;
      if (before.emplace(next, std::pair{x, y}).second) open.push_back(next);
    }
  }
  if (!before.contains(start)) return {};
  std::vector<ZQVector2> path;
  // The start's own cell is left out. From (0, 0) to (2, 0) with a wall at (1, 0) and row 1 open,
  // the steps are (0.5, 1.5), (1.5, 1.5), (2.5, 1.5), and then `to` itself rather than the middle
  // of its cell.
  for (auto step = before[start]; step != goal; step = before[step])
    path.push_back(middle(step.first, step.second));
  path.push_back(to);
  return path;
}

// The old floors go at once, so nothing is walkable and changeFloor refuses until the new scene
// has been read. sceneName's _scene keeps the old model until then.
void HeadlessScene::changeScene(const std::string& model) {
  HeadlessHost& host = HeadlessHost::Instance();
  _loadStart = host.getTime();
  _loadEnd = _loadStart + kSceneTime;
  _floor.clear();
  _floors.clear();
  openChannels.clear();
  openLadders.clear();
  runningCarriers.clear();
  host.later(0, [] { ZQSceneManager::Instance().onSceneLoadStart(); });
  host.later(kSceneTime, [this, model] {
    _scene = model;
    // Cleared again, because an overlapping earlier load may have finished and let a floor be
    // chosen.
    _floor.clear();
    // A failed read still ends in onSceneLoadFinish, with no floors to change to.
    readScene(model);
    ZQSceneManager::Instance().onSceneLoadFinish();
  });
}

// An unknown floor is refused without a report. For a known one _floor stays empty during
// kFloorTime, so the ground is missing meanwhile.
bool HeadlessScene::changeFloor(const std::string& floor) {
  if (!_floors.contains(floor)) return false;
  _floor.clear();
  HeadlessHost::Instance().later(kFloorTime, [this, floor] {
    // Checked again, since changeScene may have dropped the floors while this was waiting.
    if (_floors.contains(floor)) _floor = floor;
    ZQSceneManager::Instance().onFloorLoadFinish();
  });
  return true;
}

double HeadlessScene::progress() const {
  // Also avoids dividing by zero when no load has a length.
  if (_loadEnd <= _loadStart) return 1;
  return std::clamp((HeadlessHost::Instance().getTime() - _loadStart) / (_loadEnd - _loadStart), 0.0, 1.0);
}

std::string CS_GetSceneName() { return HeadlessScene::Instance().sceneName(); }
std::string CS_GetFloorName() { return HeadlessScene::Instance().floorName(); }
void CS_SetSceneLoadFlag() {}
void CS_ChangeScene(const std::string& model) { HeadlessScene::Instance().changeScene(model); }
bool CS_ChangeFloor(const std::string& floor) { return HeadlessScene::Instance().changeFloor(floor); }
void CS_SetFloorShow(const std::string&, bool) {}
bool CS_IsFloorLoaded() { return HeadlessScene::Instance().isFloorLoaded(); }
double CS_GetSceneLoadingProgress() { return HeadlessScene::Instance().progress(); }
bool CS_IsAssetLoading() { return false; }
void CS_SyncSceneState(int state) { HeadlessScene::Instance().state = state; }
bool CS_IsPosSafe(double x, double y) { return HeadlessScene::Instance().cell({x, y}).safe; }
bool CS_IsWalkablePosition(double x, double y) { return HeadlessScene::Instance().cell({x, y}).walkable; }
// True when the cell has at least one of the bits in mask.
bool CS_IsMaskByPos(double x, double y, int mask) {
  return (HeadlessScene::Instance().cell({x, y}).mask & mask) != 0;
}

double CS_GetTerrainY(double x, double y) { return HeadlessScene::Instance().cell({x, y}).height; }
ZQVector2 CS_GetMiniMapHit(double x, double y, double, double, double) { return {x, y}; }

void CS_ChannelSetOff() { HeadlessScene::Instance().openChannels.clear(); }
void CS_ChannelReset() { HeadlessScene::Instance().openChannels.clear(); }
void CS_ChannelSetOpen(int channel, bool open) { HeadlessScene::Instance().openChannels[channel] = open; }
void CS_ChannelPlayOpen(int channel, bool open) { HeadlessScene::Instance().openChannels[channel] = open; }
bool CS_IsChannelOpen(int channel) { return HeadlessScene::Instance().openChannels[channel]; }
void CS_LadderSetOff() { HeadlessScene::Instance().openLadders.clear(); }
void CS_LadderSetOpen(int ladder, bool open) { HeadlessScene::Instance().openLadders[ladder] = open; }
void CS_CarrierSetOpen(int carrier, bool run) { HeadlessScene::Instance().runningCarriers[carrier] = run; }
void CS_CarrierSetTime(int carrier, double seconds) {
  HeadlessScene::Instance().carrierTimes[carrier] = seconds;
}

// Moves the target to walkable ground first, then demands a way there from `from`, straight or
// around obstacles. The answer holds the moved target, not the one asked for.
WalkableAnswer CS_TryGetWalkablePos(const ZQVector2& from, const ZQVector2& to) {
  const HeadlessScene& scene = HeadlessScene::Instance();
  const auto pos = scene.nearestWalkable(to);
  if (!pos || !scene.cell(from).walkable) return {};
  if (scene.walkLine(from, *pos, kMaxStep) != *pos && scene.findPath(from, *pos).empty()) return {};
  return {true, *pos};
}
WalkableAnswer CS_TryGetWalkableLine(const ZQVector2& from, const ZQVector2& to) {
  const ZQVector2 end = HeadlessScene::Instance().walkLine(from, to, kMaxStep);
  // Even when the line is blocked, the answer carries the furthest point reached.
  return {end == to, end};
}
WalkableAnswer CS_TryGetWalkableLineSameHeight(const ZQVector2& from, const ZQVector2& to) {
  const ZQVector2 end = HeadlessScene::Instance().walkLine(from, to, 0);
  // A step of 0 stops at the first change of height. Getting away from `from` is enough for
  // success here, unlike in CS_TryGetWalkableLine, which must reach `to`.
  return {!(end == from), end};
}

// Physics that the grid doesn't have.
void CS_SetGravity(double) {}
void CS_SetJumpSpeed(double) {}
void CS_SetClimbSpeed(double) {}
void CS_MaxDropDownSpeed(double) {}
void CS_JumpHeightThreshold(double) {}
void CS_JumpHorizontalSpeedFactor(double) {}

}  // namespace zq
