/*
 * Turns texts such as "1;2|3" into number groups and keeps them by text, so asking again skips the
 * parsing.
 */
#include "csvtable/Columns.h"

#include "common/Singleton.h"
#include "common/Text.h"
#include "common/ZQStringFile.h"

namespace zq {
namespace {
struct ParsedColumns final : Singleton<ParsedColumns> {
  std::unordered_map<std::string, NumberGroups, TextHash, std::equal_to<>> byText;
};
}  // namespace

const NumberGroups& numberGroups(std::string_view text) {
  auto& parsed = ParsedColumns::Instance().byText;
  if (const auto known = parsed.find(text); known != parsed.end()) return known->second;
  NumberGroups groups;
  for (const std::string& group : split(text, "|")) {
    std::vector<double> numbers;
    // The 0 for an unreadable piece keeps the numbers after it at their positions.
    for (const std::string& piece : split(group, ";")) numbers.push_back(toNumber(piece).value_or(0));
    if (!numbers.empty()) groups.push_back(std::move(numbers));
  }
  // An unordered_map doesn't move its elements when it grows, so earlier references stay valid.
  return parsed.emplace(text, std::move(groups)).first->second;
}

}  // namespace zq
