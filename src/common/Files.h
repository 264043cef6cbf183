// Whole files, read and replaced.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace zq {

std::optional<std::string> readFile(const std::string& path);
// Writes beside the file and renames: the old content stays until the new one is complete.
bool replaceFile(const std::string& path, std::string_view content);

}  // namespace zq
