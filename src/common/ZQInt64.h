// 64-bit integers as the servers and the data files carry them: two 32-bit halves and a flag that tells how
// they are read. Equality compares the bits only; a calculation is signed only when both sides are.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace zq {

class ZQInt64 {
 public:
  constexpr ZQInt64() = default;
  constexpr ZQInt64(std::uint32_t high, std::uint32_t low, bool isSigned = false)
      : _bits(static_cast<std::uint64_t>(high) << 32 | low), _signed(isSigned) {}
  static constexpr ZQInt64 fromBits(std::uint64_t bits, bool isSigned) {
    return {static_cast<std::uint32_t>(bits >> 32), static_cast<std::uint32_t>(bits), isSigned};
  }

  constexpr std::uint32_t getH() const { return static_cast<std::uint32_t>(_bits >> 32); }
  constexpr std::uint32_t getL() const { return static_cast<std::uint32_t>(_bits); }
  void setH(std::uint32_t high) { _bits = static_cast<std::uint64_t>(high) << 32 | getL(); }
  void setL(std::uint32_t low) { _bits = (_bits >> 32 << 32) | low; }
  constexpr std::uint64_t bits() const { return _bits; }
  constexpr bool isSigned() const { return _signed; }

  // The value as a plain number; exact up to 2^53.
  double toNumber() const;
  // other / this, as a fraction: a progress bar's position, not a percentage.
  double getPercent(const ZQInt64& other) const;
  std::string toString() const;

  friend constexpr bool operator==(const ZQInt64& a, const ZQInt64& b) { return a._bits == b._bits; }
  friend constexpr bool operator<(const ZQInt64& a, const ZQInt64& b) {
    return a._signed && b._signed ? static_cast<std::int64_t>(a._bits) < static_cast<std::int64_t>(b._bits)
                                  : a._bits < b._bits;
  }
  friend constexpr bool operator>(const ZQInt64& a, const ZQInt64& b) { return b < a; }
  friend constexpr bool operator<=(const ZQInt64& a, const ZQInt64& b) { return !(b < a); }
  friend constexpr bool operator>=(const ZQInt64& a, const ZQInt64& b) { return !(a < b); }
  friend constexpr ZQInt64 operator+(const ZQInt64& a, const ZQInt64& b) {
    return fromBits(a._bits + b._bits, a._signed && b._signed);
  }
  friend constexpr ZQInt64 operator-(const ZQInt64& a, const ZQInt64& b) {
    return fromBits(a._bits - b._bits, a._signed && b._signed);
  }
  // The factor may have a fraction; the product is cut to a whole number and keeps the left side's kind.
  friend ZQInt64 operator*(const ZQInt64& a, double factor);
  // The quotient is a plain number with its fraction; 0 for a divisor of 0.
  friend double operator/(const ZQInt64& a, const ZQInt64& b);

 private:
  std::uint64_t _bits = 0;
  bool _signed = false;
};

class Int64 : public ZQInt64 {
 public:
  constexpr Int64() : ZQInt64(0, 0, true) {}
  constexpr Int64(std::uint32_t high, std::uint32_t low) : ZQInt64(high, low, true) {}
  constexpr explicit Int64(std::int64_t value) : ZQInt64(fromBits(static_cast<std::uint64_t>(value), true)) {}
  constexpr Int64(const ZQInt64& other) : ZQInt64(fromBits(other.bits(), true)) {}
  constexpr std::int64_t value() const { return static_cast<std::int64_t>(bits()); }
  static const Int64 zero;
};

class UInt64 : public ZQInt64 {
 public:
  constexpr UInt64() = default;
  constexpr UInt64(std::uint32_t high, std::uint32_t low) : ZQInt64(high, low, false) {}
  constexpr explicit UInt64(std::uint64_t value) : ZQInt64(fromBits(value, false)) {}
  constexpr UInt64(const ZQInt64& other) : ZQInt64(fromBits(other.bits(), false)) {}
  constexpr std::uint64_t value() const { return bits(); }
  static const UInt64 zero;
};

inline constexpr Int64 Int64::zero{};
inline constexpr UInt64 UInt64::zero{};

// Decimal text to a value; a text that is no number, or one out of range, gives zero.
Int64 CreateInt64FromString(std::string_view text);
UInt64 CreateUInt64FromString(std::string_view text);

}  // namespace zq

// Ids are keys of many maps.
template <>
struct std::hash<zq::ZQInt64> {
  std::size_t operator()(const zq::ZQInt64& value) const { return std::hash<std::uint64_t>()(value.bits()); }
};
template <>
struct std::hash<zq::Int64> : std::hash<zq::ZQInt64> {};
template <>
struct std::hash<zq::UInt64> : std::hash<zq::ZQInt64> {};
