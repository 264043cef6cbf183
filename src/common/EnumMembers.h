// The members of a shared enumeration at run time: texts are keyed by their names.
#pragma once

#include <optional>
#include <span>
#include <string_view>

namespace zq {

struct EnumMember {
  std::string_view name;
  int value;
};

class EnumMembers : public std::span<const EnumMember> {
 public:
  using std::span<const EnumMember>::span;

  std::optional<std::string_view> name(int value) const {
    for (const EnumMember& member : *this)
      if (member.value == value) return member.name;
    return std::nullopt;
  }
  std::optional<int> value(std::string_view name) const {
    for (const EnumMember& member : *this)
      if (member.name == name) return member.value;
    return std::nullopt;
  }
};

}  // namespace zq
