/*
 * Stateless helpers: path spelling, a number cut that can't overflow, tests for a point in a
 * shape, circle crossings and the grid cells along a line. The tests treat borders differently, so
 * one can't simply replace another. The line walk takes its cell counts from toInt.
 */
#include "core/ZQGlobals.h"

#include <climits>

#include "common/Text.h"
#include "host/Files.h"

namespace zq {

bool ZQGlobals::fileExist(const std::string& path) { return CS_IsFileExist(path); }

std::string ZQGlobals::standardlizePath(std::string_view relative) {
  return toLower(replace(relative, "\\", "/"));
}

int ZQGlobals::toInt(double value) {
  // Casting NaN or a value beyond int's range is undefined in C++, so NaN becomes 0 and the rest
  // is clamped first: 3e9 gives 2147483647, -2.7 gives -2.
  return std::isnan(value) ? 0 : static_cast<int>(std::clamp<double>(value, INT_MIN, INT_MAX));
}

bool ZQGlobals::isIntersectPointCircle(double x, double y, double cx, double cy, double r) {
  return ZQVector2{x - cx, y - cy}.length() < r;
}

bool ZQGlobals::isIntersectPointRectangle(double x, double y, double x1, double y1, double x2, double y2) {
  return x >= x1 && x <= x2 && y >= y1 && y <= y2;
}

bool ZQGlobals::isIntersectPointSquare(const ZQVector2& p, const ZQVector2& a, const ZQVector2& b,
                                       const ZQVector2& c, const ZQVector2& d) {
  // A point on an edge has a cross product of 0 and so counts as outside.
  const auto leftOf = [&](const ZQVector2& from, const ZQVector2& to) {
    return ZQVector2::cross(to - from, p - from) > 0;
  };
  return leftOf(a, b) && leftOf(b, c) && leftOf(c, d) && leftOf(d, a);
}

bool ZQGlobals::isIntersectPointPolygon(double x, double y, std::span<const double> xs,
                                        std::span<const double> ys) {
  bool inside = false;
  const std::size_t count = std::min(xs.size(), ys.size());
  // With no corners j wraps around to a huge index, but the loop body never runs.
  for (std::size_t i = 0, j = count - 1; i < count; j = i++) {
    // One end counts as below only when strictly below, so a ray through a shared corner isn't
    // counted twice. Level edges drop out here too, which keeps the division below from having a
    // zero divisor.
    if (!((ys[i] < y && ys[j] >= y) || (ys[j] < y && ys[i] >= y))) continue;
    if (xs[i] > x && xs[j] > x) continue;
    if (xs[i] + (y - ys[i]) / (ys[j] - ys[i]) * (xs[j] - xs[i]) < x) inside = !inside;
  }
  return inside;
}

ZQGlobals::CircleCrossing ZQGlobals::insectTowCircle(const ZQVector2& c1, double r1, const ZQVector2& c2,
                                                     double r2) {
  // Without a distance between the centres there is no direction to divide by.
  if (c1 == c2) return {-1};
  const ZQVector2 between = c2 - c1;
  const double d = between.length();
  if (r1 + r2 < d || d < std::abs(r1 - r2)) return {0};
  const ZQVector2 along = between * (1 / d);
  // The distance from c1 to the chord through both crossings. Radii 5 and 5 with centres 6 apart
  // give a = 36 / 12 = 3 and h = 4, so centres (0, 0) and (6, 0) cross at (3, 4) and (3, -4).
  const double a = (r1 * r1 - r2 * r2 + d * d) / (2 * d);
  const ZQVector2 middle = c1 + along * a;
  if (d == r1 + r2 || d == std::abs(r1 - r2)) return {1, middle};
  // Rounding near a touch can push the difference slightly below 0, which would make the root NaN.
  const double h = std::sqrt(std::max(0.0, r1 * r1 - a * a));
  const ZQVector2 aside{-along.fY * h, along.fX * h};
  return {2, middle + aside, middle - aside};
}

Scratch<ZQVector2> ZQGlobals::getPosByLine(double x1, double y1, double x2, double y2) {
  // An upright line has no slope; with k = 0 it takes the column branch, where its single column
  // accepts each row.
  const double k = x1 == x2 ? 0 : (y1 - y2) / (x1 - x2);
  const double b = y1 - k * x1;
  const ZQVector2 first{std::floor(x1), std::floor(y1)}, last{std::floor(x2), std::floor(y2)};
  const double columnStep = last.fX < first.fX ? -1 : 1, rowStep = last.fY < first.fY ? -1 : 1;
  const int columns = toInt(std::abs(last.fX - first.fX)) + 1, rows = toInt(std::abs(last.fY - first.fY)) + 1;
  Scratch<ZQVector2> cells;
  if (std::abs(k) > 1) {
    for (int i = 0; i < rows; ++i) {
      const double row = first.fY + i * rowStep;
      const double lower = std::floor((row - b) / k), upper = std::floor((row + 1 - b) / k);
      for (int j = 0; j < columns; ++j)
        if (const double column = first.fX + j * columnStep; column == lower || column == upper)
          cells.push_back({column, row});
    }
  } else {
    // From (0.5, 0.5) to (2.5, 1.5), k is 0.5 and b is 0.25. Column 1 has the heights 0.75 and
    // 1.25 at its sides, so both (1, 0) and (1, 1) are added.
    for (int i = 0; i < columns; ++i) {
      const double column = first.fX + i * columnStep;
      const double left = std::floor(k * column + b), right = std::floor(k * (column + 1) + b);
      for (int j = 0; j < rows; ++j)
        if (const double row = first.fY + j * rowStep; k == 0 || row == left || row == right)
          cells.push_back({column, row});
    }
  }
  return cells;
}

}  // namespace zq
