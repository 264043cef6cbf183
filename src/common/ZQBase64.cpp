/*
 * Turns each three bytes into four symbols of six bits and back.
 */
#include "common/ZQBase64.h"

#include <array>

namespace zq {
namespace {

constexpr std::string_view kSymbols = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// The value of each symbol by its byte; -1 marks bytes outside the alphabet, '=' among them.
constexpr auto kValues = [] {
  std::array<signed char, 256> values{};
  values.fill(-1);
  for (std::size_t i = 0; i < kSymbols.size(); ++i) values[static_cast<unsigned char>(kSymbols[i])] = i;
  return values;
}();

}  // namespace

std::optional<std::string> ZQBase64::decode(std::string_view text) {
  if (text.size() % 4 != 0) return std::nullopt;
  const std::size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
  std::string bytes;
  bytes.reserve(text.size() / 4 * 3);
  unsigned bits = 0;
  for (std::size_t i = 0; i < text.size(); ++i) {
    // Padding at the end counts as zero bits; a '=' anywhere else meets -1 and fails the text.
    const int value = i + padding >= text.size() ? 0 : kValues[static_cast<unsigned char>(text[i])];
    if (value < 0) return std::nullopt;
    // Older groups shift out at the top; only the low 24 bits are read.
    bits = bits << 6 | static_cast<unsigned>(value);
    if (i % 4 == 3)
      for (int shift : {16, 8, 0}) bytes += static_cast<char>(bits >> shift);
  }
  // "QQ==" decodes to 'A' and two zero bytes, which go here.
  bytes.erase(bytes.size() - padding);
  return bytes;
}

std::string ZQBase64::encode(std::string_view bytes) {
  std::string text;
  text.reserve((bytes.size() + 2) / 3 * 4);
  for (std::size_t i = 0; i < bytes.size(); i += 3) {
    unsigned bits = 0;
    for (std::size_t k = 0; k < 3; ++k)
      bits = bits << 8 | (i + k < bytes.size() ? static_cast<unsigned char>(bytes[i + k]) : 0u);
    // With one byte left, symbols 2 and 3 lie beyond the data and become '=': "A" gives "QQ==".
    for (std::size_t k = 0; k < 4; ++k)
      text += i + k > bytes.size() ? '=' : kSymbols[bits >> (18 - 6 * k) & 63];
  }
  return text;
}

}  // namespace zq
