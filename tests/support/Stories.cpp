/*
 * Reads the playthroughs from the sample's folder, strips them to the player's actions and picks
 * the lines after which a test breaks in.
 */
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
  // A directory is listed in no fixed order; the set sorts the names, so each run sees the same
  // sequence.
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

bool isSampled(std::string_view story, std::size_t line, unsigned oneIn) {
  // Being set is enough, whatever the value, and it is looked up once per run.
  static const bool all = std::getenv("ALL_LINES") != nullptr;
  unsigned hash = 2166136261u;
  for (const char c : std::string(story) + ' ' + std::to_string(line)) hash = (hash ^ c) * 16777619u;
  // With oneIn at 1 each line is taken. It must not be 0 unless all lines are on, when the
  // division is skipped.
  return all || (hash >> 8) % oneIn == 0;
}

}  // namespace zq
