/*
 * Turns a printf-style format and typed arguments into text. fillAll walks the format and limits
 * the flags, width and precision of each directive, and fill prints one directive after converting
 * its argument to the kind asked for. If either gives nothing, formatTextArgs returns the raw
 * format. Arguments are used in order; a missing one is a mismatch, surplus ones are ignored.
 */
#include "common/Format.h"

#include <clocale>
#include <cstdio>

#include "common/Log.h"

namespace zq {
namespace {

// Limits the width and the precision alike; the buffer sizes in fill rely on it.
constexpr std::size_t kMaxWidth = 256;

// What printf wrote, with a point in its numbers: it follows the locale, and hosts take over that of the
// device.
std::string withPoint(std::string text) {
  const std::string_view mark = std::localeconv()->decimal_point;
  if (const auto at = mark == "." ? std::string::npos : text.find(mark); at != std::string::npos)
    text.replace(at, mark.size(), ".");
  return text;
}

// One directive filled with one argument; nothing when they don't fit.
std::optional<std::string> fill(std::string directive, const FormatArg& arg) {
  const char kind = directive.back();
  const auto& value = arg.value();
  // The longest case is %f with the largest double: 309 digits, a sign, a point and 256 decimals
  // make 567 characters, and the buffer holds 862.
  char buffer[kMaxWidth * 2 + 350];
  int length = -1;
  if (std::string_view("dixXuc").find(kind) != std::string_view::npos) {
    std::int64_t number;
    if (const auto* whole = std::get_if<std::int64_t>(&value)) {
      number = *whole;
    } else if (const auto* real = std::get_if<double>(&value)) {
      // The negated form refuses NaN too, and the bound keeps the cast within 64 bits. 2.9 becomes
      // 2.
      if (!(std::abs(*real) <= 9e15)) return std::nullopt;
      number = static_cast<std::int64_t>(*real);
    } else if (const auto* wide = std::get_if<ZQInt64>(&value)) {
      // With all 64 bits set, an unsigned value would print as -1 under %d; %u gives
      // 18446744073709551615.
      if (!wide->isSigned() && kind != 'x' && kind != 'X') directive.back() = 'u';
      number = static_cast<std::int64_t>(wide->bits());
    } else {
      return std::nullopt;
    }
    if (kind == 'c') return std::string(1, static_cast<char>(number));
    // The argument is passed as a long long, so "%5d" has to become "%5lld".
    directive.insert(directive.size() - 1, "ll");
    length = std::snprintf(buffer, sizeof buffer, directive.c_str(), static_cast<long long>(number));
  } else if (std::string_view("fFeEgG").find(kind) != std::string_view::npos) {
    double number;
    if (const auto* whole = std::get_if<std::int64_t>(&value)) {
      number = static_cast<double>(*whole);
    } else if (const auto* real = std::get_if<double>(&value)) {
      number = *real;
    } else {
      return std::nullopt;
    }
    length = std::snprintf(buffer, sizeof buffer, directive.c_str(), number);
  } else if (kind == 's') {
    std::string text;
    if (const auto* own = std::get_if<std::string_view>(&value)) {
      text = *own;
    } else if (const auto* wide = std::get_if<ZQInt64>(&value)) {
      text = wide->toString();
    } else if (const auto* whole = std::get_if<std::int64_t>(&value)) {
      text = std::to_string(*whole);
    } else {
      text = numberText(std::get<double>(value));
    }
    if (directive == "%s") return text;
    // The output is as long as the text or the width, whichever is larger, and the width is at
    // most 256.
    std::string wide(text.size() + kMaxWidth + 1, '\0');
    length = std::snprintf(wide.data(), wide.size(), directive.c_str(), text.c_str());
    if (length < 0) return std::nullopt;
    wide.resize(std::min<std::size_t>(length, wide.size() - 1));
    return wide;
  }
  if (length < 0) return std::nullopt;
  return withPoint(std::string(buffer, std::min<std::size_t>(length, sizeof buffer - 1)));
}

std::optional<std::string> fillAll(std::string_view format, std::span<const FormatArg> args) {
  std::string result;
  std::size_t next = 0;
  for (std::size_t i = 0; i < format.size(); ++i) {
    if (format[i] != '%') {
      result += format[i];
      continue;
    }
    if (i + 1 < format.size() && format[i + 1] == '%') {
      result += '%';
      ++i;
      continue;
    }
    std::size_t end = i + 1;
    while (end < format.size() && std::string_view("-+ #0").find(format[end]) != std::string_view::npos)
      ++end;
    // The first round reads the width, the second the precision, if a point follows. The digit
    // loop stops once the number passes the limit, so it can't overflow: "%9999d" stops at 999 and
    // is refused.
    for (int part = 0; part < 2; ++part) {
      std::size_t number = 0;
      while (end < format.size() && format[end] >= '0' && format[end] <= '9' && number <= kMaxWidth)
        number = number * 10 + (format[end++] - '0');
      if (number > kMaxWidth) return std::nullopt;
      if (part == 0 && end < format.size() && format[end] == '.')
        ++end;
      else
        break;
    }
    // The format ended before a kind letter, as in "%5", or no argument is left.
    if (end >= format.size() || next >= args.size()) return std::nullopt;
    const auto filled = fill(std::string(format.substr(i, end - i + 1)), args[next++]);
    if (!filled) return std::nullopt;
    result += *filled;
    // end is at the kind letter, and the loop's own increment steps past it.
    i = end;
  }
  return result;
}

}  // namespace

std::string formatTextArgs(std::string_view format, std::span<const FormatArg> args) {
  if (auto filled = fillAll(format, args)) return *std::move(filled);
  print("[ERR] the placeholders don't fit: " + std::string(format));
  return std::string(format);
}

std::string numberText(double value) {
  char buffer[64];
  // 0.1 + 0.2 gives "0.3", since the error lies beyond the 14th digit; 1e20 gives "1e+20".
  return withPoint(std::string(buffer, std::snprintf(buffer, sizeof buffer, "%.14g", value)));
}

}  // namespace zq
