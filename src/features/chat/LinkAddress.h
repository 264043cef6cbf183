// The address of a link, taken apart. Fields count from 1, behind the kind; one that is missing or is no
// number is absent.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/ZQInt64.h"
#include "common/ZQVector2.h"

namespace zq {

struct ZQCsvWorldMap;

class LinkAddress {
 public:
  explicit LinkAddress(std::string_view url);

  std::string_view kind() const { return field(0); }
  int fieldCount() const { return static_cast<int>(_fields.size()) - 1; }
  // In plain decimals, as the builders write them.
  bool hasOnlyNumbers() const;
  std::optional<int> number(int index) const;
  std::optional<std::int64_t> role(int index) const;
  std::optional<UInt64> guid(int index) const;

  // Of a map link; absent when there is no such map or the point can't lie on one.
  struct Place {
    const ZQCsvWorldMap* map;
    ZQVector2 pos;
  };
  std::optional<Place> place() const;

 private:
  std::string_view field(std::size_t index) const {
    return index < _fields.size() ? std::string_view(_fields[index]) : std::string_view();
  }

  std::vector<std::string> _fields;
};

}  // namespace zq
