#include "support/Stories.h"

#include <filesystem>
#include <set>

#include "common/Files.h"
#include "common/Text.h"

namespace zq {
namespace {
std::filesystem::path folder() { return SOURCE_DIR "sample/playthroughs"; }
}  // namespace

std::vector<std::string> stories() {
  std::set<std::string> names;
  for (const auto& file : std::filesystem::directory_iterator(folder())) names.insert(file.path().stem());
  return {names.begin(), names.end()};
}

std::vector<std::string> actionsOf(const std::string& story) {
  std::vector<std::string> lines = split(*readFile(folder() / (story + ".txt")), "\n");
  std::erase_if(lines, [](const std::string& line) {
    return line.empty() || line.starts_with('#') || line.starts_with("expect") ||
           line.starts_with("screen") || line == "look" || line == "quit";
  });
  return lines;
}

}  // namespace zq
