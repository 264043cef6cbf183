/*
 * Converts, scales, divides and parses 64-bit values held as bare bits. The signed flag decides
 * how the bits are read before a calculation, and the result is packed into bits again or returned
 * as a double.
 */
#include "common/ZQInt64.h"

#include <charconv>

namespace zq {

double ZQInt64::toNumber() const {
  return _signed ? static_cast<double>(static_cast<std::int64_t>(_bits)) : static_cast<double>(_bits);
}

double ZQInt64::getPercent(const ZQInt64& other) const {
  if (_bits == 0) return 0;
  // The other value is read with this one's sign flag. For 4, another of 1 gives 0.25.
  return fromBits(other._bits, _signed).toNumber() / toNumber();
}

std::string ZQInt64::toString() const {
  return _signed ? std::to_string(static_cast<std::int64_t>(_bits)) : std::to_string(_bits);
}

ZQInt64 operator*(const ZQInt64& a, double factor) {
  // Whole factors multiply as integers modulo 2^64, which keeps every digit. The bound lies just
  // below 2^53, up to which a double holds each whole number. A negative factor works through
  // two's complement: 5 times -1 gives the bits of -5.
  if (factor == std::trunc(factor) && std::abs(factor) < 9e15)
    return ZQInt64::fromBits(a._bits * static_cast<std::uint64_t>(static_cast<std::int64_t>(factor)),
                             a._signed);
  const long double product = (a._signed ? static_cast<long double>(static_cast<std::int64_t>(a._bits))
                                         : static_cast<long double>(a._bits)) *
                              factor;
  // What doesn't fit stops at the end of the range: a conversion beyond it is undefined.
  constexpr long double kTop = 18446744073709551615.0L, kSignedTop = 9223372036854775807.0L;
  // Only NaN differs from itself; it has no place in the range and gives 0.
  if (!(product == product)) return ZQInt64::fromBits(0, a._signed);
  if (a._signed) {
    const long double cut = std::clamp(product, -kSignedTop, kSignedTop);
    return ZQInt64::fromBits(static_cast<std::uint64_t>(static_cast<std::int64_t>(cut)), true);
  }
  // A negative product of an unsigned value stops at 0.
  return ZQInt64::fromBits(static_cast<std::uint64_t>(std::clamp(product, 0.0L, kTop)), false);
}

double operator/(const ZQInt64& a, const ZQInt64& b) {
  if (b._bits == 0) return 0;
  // Whole part and rest apart: a large amount must not lose its last digits on the way to a number.
  if (a._signed && b._signed) {
    const auto x = static_cast<std::int64_t>(a._bits), y = static_cast<std::int64_t>(b._bits);
    // The lowest value divided by -1 overflows in integers, so the sign is changed as a double.
    if (y == -1) return -static_cast<double>(x);
    // The rest has the sign of x, so both parts add up: -7 / 2 is -3 plus -0.5.
    return static_cast<double>(x / y) + static_cast<double>(x % y) / static_cast<double>(y);
  }
  return static_cast<double>(a._bits / b._bits) +
         static_cast<double>(a._bits % b._bits) / static_cast<double>(b._bits);
}

namespace {
template <class T>
T parse(std::string_view text) {
  T value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // The number must fill the whole text: "12a", " 5" and "+5" give 0.
  return error == std::errc() && end == text.data() + text.size() ? value : 0;
}
}  // namespace

Int64 CreateInt64FromString(std::string_view text) { return Int64(parse<std::int64_t>(text)); }
UInt64 CreateUInt64FromString(std::string_view text) {
  // A negative text names the same bits.
  if (text.starts_with('-')) return CreateInt64FromString(text);
  return UInt64(parse<std::uint64_t>(text));
}

}  // namespace zq
