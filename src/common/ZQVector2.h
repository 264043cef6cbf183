// Positions and directions on the ground plane.
#pragma once

#include <cmath>
#include <string>

namespace zq {

struct ZQVector2 {
  double fX = 0;
  double fY = 0;

  double length() const { return std::sqrt(lengthSqr()); }
  double lengthSqr() const { return fX * fX + fY * fY; }
  // In place; the length before the change.
  double normalize();
  ZQVector2 normalized() const;
  double getRadian() const { return std::atan2(fY, fX); }
  // Degrees, the unit of tables and facing.
  double getAngle() const;
  // Counter-clockwise, in radians.
  ZQVector2 rotate(double radians) const;
  std::string tostring() const;

  static double dot(const ZQVector2& a, const ZQVector2& b) { return a.fX * b.fX + a.fY * b.fY; }
  // Positive when b lies counter-clockwise of a.
  static double cross(const ZQVector2& a, const ZQVector2& b) { return a.fX * b.fY - b.fX * a.fY; }

  friend bool operator==(const ZQVector2&, const ZQVector2&) = default;
  friend ZQVector2 operator+(const ZQVector2& a, const ZQVector2& b) { return {a.fX + b.fX, a.fY + b.fY}; }
  friend ZQVector2 operator-(const ZQVector2& a, const ZQVector2& b) { return {a.fX - b.fX, a.fY - b.fY}; }
  friend ZQVector2 operator*(const ZQVector2& v, double factor) { return {v.fX * factor, v.fY * factor}; }
};

}  // namespace zq
