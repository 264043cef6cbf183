// Base64 with the standard alphabet and padding.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace zq {
namespace ZQBase64 {
// Nothing when the text isn't whole, padded Base64.
std::optional<std::string> decode(std::string_view text);
std::string encode(std::string_view bytes);
}  // namespace ZQBase64
}  // namespace zq
