// Reading the columns of a row that hold more than one value.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace zq {

// Entry `n` of a row's list, counting from 1 as the designers do; 0 or an empty text when the list is short.
template <class T>
T entryOf(const std::vector<T>& list, std::int64_t n) {
  return n >= 1 && n <= static_cast<std::int64_t>(list.size()) ? list[n - 1] : T{};
}

// A text of the form "a;b|c;d" as groups of numbers; none for an empty or "null" text. A piece that is no
// number reads 0, and empty groups are left out. Each text is parsed once and kept for the whole run, so this
// is for what tables say, never for what servers or players do.
using NumberGroups = std::vector<std::vector<double>>;
const NumberGroups& numberGroups(std::string_view text);

}  // namespace zq
