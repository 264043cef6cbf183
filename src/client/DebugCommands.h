// The short commands of the debug console.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

namespace zq {

// False for a command that lacks what it needs, nothing for a word that is none.
std::optional<bool> runDebugCommand(std::string_view word, std::span<const std::string> arguments);

}  // namespace zq
