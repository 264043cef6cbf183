#include "client/DebugCommands.h"

std::optional<bool> runDebugCommand(std::string_view, std::span<const std::string>) { return std::nullopt; }
