#pragma once

#include <string_view>

namespace zq {

// The line breaks that are no control characters of ASCII: U+0085, U+2028 and U+2029.
inline constexpr std::string_view kUnicodeLineBreaks[] = {"\xC2\x85", "\xE2\x80\xA8", "\xE2\x80\xA9"};

}  // namespace zq
