#include "common/ZQVector2.h"

#include "common/Format.h"

namespace zq {

double ZQVector2::normalize() {
  const double former = length();
  if (former != 0) *this = {fX / former, fY / former};
  return former;
}

ZQVector2 ZQVector2::normalized() const {
  ZQVector2 unit = *this;
  unit.normalize();
  return unit;
}

double ZQVector2::getAngle() const {
  // The game's own pi: angles are compared with values that its tools computed with it.
  return getRadian() * 180 / 3.14159265359;
}

ZQVector2 ZQVector2::rotate(double radians) const {
  const double c = std::cos(radians), s = std::sin(radians);
  return {fX * c - fY * s, fX * s + fY * c};
}

std::string ZQVector2::tostring() const { return formatText("(%.2f, %.2f)", fX, fY); }

}  // namespace zq
