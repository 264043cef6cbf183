// The body of an operation whose feature isn't built yet: "NOT_BUILT;". It answers empty and says so once.
#pragma once

#include <string_view>

namespace not_built {

constexpr bool returnsVoid(std::string_view function) {
  for (std::string_view word : {"virtual ", "static "})
    if (function.starts_with(word)) function.remove_prefix(word.size());
  return function.starts_with("void ");
}

bool say(std::string_view function);

struct Empty {
  template <class T>
  operator T() const {
    return T{};
  }
};

template <bool Void>
auto answer() {
  if constexpr (!Void) return Empty{};
}

}  // namespace not_built

#define NOT_BUILT                                                                 \
  [[maybe_unused]] static const bool said_ = not_built::say(__PRETTY_FUNCTION__); \
  return not_built::answer<not_built::returnsVoid(__PRETTY_FUNCTION__)>()
