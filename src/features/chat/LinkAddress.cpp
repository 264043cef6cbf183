/*
 * Splits a link's address at the colons and reads its fields as numbers, ids or a place on a map.
 * For "map:12:30:40" the kind is "map" and fieldCount is 3.
 */
#include "chat/LinkAddress.h"

#include <cmath>

#include "common/Text.h"
#include "world/ZQCsvWorldMap.h"

namespace zq {

LinkAddress::LinkAddress(std::string_view url) : _fields(split(url, ":")) {}

bool LinkAddress::hasOnlyNumbers() const {
  for (int index = 1; index <= fieldCount(); ++index) {
    const std::string_view text = field(index);
    // The letters go first, so "1e5" is refused although it could be read as a number.
    if (text.find_first_not_of("0123456789.-") != text.npos || !toNumber(text)) return false;
  }
  return true;
}

std::optional<int> LinkAddress::number(int index) const { return toInteger(field(index)); }

std::optional<std::int64_t> LinkAddress::role(int index) const {
  const std::int64_t id = CreateInt64FromString(field(index)).value();
  // Zero stands for no role, so a written 0 is absent too.
  return id != 0 ? std::optional(id) : std::nullopt;
}

std::optional<UInt64> LinkAddress::guid(int index) const {
  const UInt64 id = CreateUInt64FromString(field(index));
  return id != UInt64::zero ? std::optional(id) : std::nullopt;
}

std::optional<LinkAddress::Place> LinkAddress::place() const {
  const auto isSane = [](std::optional<double> coordinate) {
    constexpr double kFarthest = 100000;
    // Exactly 100000 still passes, on either side of zero; a coordinate that is not a number fails
    // the comparison.
    return coordinate && std::abs(*coordinate) <= kFarthest;
  };
  const auto id = number(1);
  const auto* map = id ? ZQCsvWorldMapManager::Instance().getDataByMapID(*id) : nullptr;
  const auto x = toNumber(field(2)), y = toNumber(field(3));
  if (!map || !isSane(x) || !isSane(y)) return std::nullopt;
  return Place{map, {*x, *y}};
}

}  // namespace zq
