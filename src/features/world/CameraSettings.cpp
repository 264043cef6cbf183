/*
 * Finds each '=' in a text and reads a key to its left and a signed number to its right, so
 * whatever stands between the pairs is skipped.
 */
#include "world/CameraSettings.h"

#include "common/Text.h"

namespace zq {
namespace {
bool isKey(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9'); }
bool isValue(char c) { return (c >= '0' && c <= '9') || c == '.' || c == '|'; }
}  // namespace

CameraSettings::CameraSettings(std::string_view text) {
  std::size_t read = 0;  // up to here; a value isn't part of the next key
  for (std::size_t at = 0; (at = text.find('=', at)) != std::string_view::npos; ++at) {
    std::size_t begin = at, end = at + 1;
    while (begin > read && isKey(text[begin - 1])) --begin;
    // In "a=12=3" the 12 already belongs to a, so the second sign finds no key and is passed over.
    if (begin == at) continue;
    if (end < text.size() && (text[end] == '+' || text[end] == '-')) ++end;
    while (end < text.size() && isValue(text[end])) ++end;
    _entries.emplace_back(text.substr(begin, at - begin), toNumber(text.substr(at + 1, end - at - 1)));
    read = end;
  }
}

std::optional<double> CameraSettings::operator[](std::string_view key) const {
  // Searched from the back, so the later of two equal keys counts: "yaw=10;yaw=20" gives 20.
  for (auto it = _entries.rbegin(); it != _entries.rend(); ++it)
    if (it->first == key) return it->second;
  return std::nullopt;
}

}  // namespace zq
