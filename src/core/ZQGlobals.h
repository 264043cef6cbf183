// Paths, and the geometry that several features share.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "common/Scratch.h"
#include "common/ZQVector2.h"

namespace zq {
namespace ZQGlobals {

bool fileExist(const std::string& path);
// Small letters and slashes.
std::string standardlizePath(std::string_view relative);
// Cut towards zero.
int toInt(double value);

// Strictly inside the circle.
bool isIntersectPointCircle(double x, double y, double cx, double cy, double r);
// (x1, y1) is the lower corner; the edges belong to the rectangle.
bool isIntersectPointRectangle(double x, double y, double x1, double y1, double x2, double y2);
// Strictly inside a quadrilateral whose corners come counter-clockwise.
bool isIntersectPointSquare(const ZQVector2& p, const ZQVector2& a, const ZQVector2& b, const ZQVector2& c,
                            const ZQVector2& d);
bool isIntersectPointPolygon(double x, double y, std::span<const double> xs, std::span<const double> ys);

struct CircleCrossing {
  int count;  // -1 when the centres are the same
  ZQVector2 first{}, second{};
};
CircleCrossing insectTowCircle(const ZQVector2& c1, double r1, const ZQVector2& c2, double r2);

// The grid cells that a line passes, from its start to its end.
Scratch<ZQVector2> getPosByLine(double x1, double y1, double x2, double y2);

}  // namespace ZQGlobals
}  // namespace zq
