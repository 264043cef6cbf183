// Fills the placeholders (%d, %s, %.2f ...) of texts that come from data files. A text whose placeholders
// don't fit the arguments is returned as it is, with a log line: a translator's slip must not crash the game.
// %d drops a fraction.
#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <variant>

#include "common/ZQInt64.h"

namespace zq {

class FormatArg {
 public:
  FormatArg() = default;
  template <std::integral T>
  FormatArg(T value) : _value(static_cast<std::int64_t>(value)) {}
  template <std::floating_point T>
  FormatArg(T value) : _value(static_cast<double>(value)) {}
  FormatArg(const char* value) : _value(std::string_view(value)) {}
  FormatArg(std::string_view value) : _value(value) {}
  FormatArg(const std::string& value) : _value(std::string_view(value)) {}
  FormatArg(const ZQInt64& value) : _value(value) {}
  template <class T>
  requires std::is_enum_v<T> FormatArg(T value) : _value(static_cast<std::int64_t>(value)) {}

  const auto& value() const { return _value; }

 private:
  std::variant<std::int64_t, double, std::string_view, ZQInt64> _value;
};

template <class... Args>
std::array<FormatArg, sizeof...(Args)> formatArgs(const Args&... args) {
  return {FormatArg(args)...};
}

std::string formatTextArgs(std::string_view format, std::span<const FormatArg> args);

template <class... Args>
std::string formatText(std::string_view format, const Args&... args) {
  return formatTextArgs(format, formatArgs(args...));
}

// A number as the game's texts show it: up to 14 significant digits, no trailing zeros.
std::string numberText(double value);

}  // namespace zq
