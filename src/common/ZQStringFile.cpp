/*
 * Parses lines into a hash map of texts and writes them back with each value in quotes. Loading
 * goes through setString, so a later line, or a later file, replaces the value of an earlier one.
 */
#include "common/ZQStringFile.h"

#include "common/Files.h"

namespace zq {

bool ZQStringFile::load(const std::string& path) {
  if (path.empty()) return false;
  const auto content = readFile(path);
  if (!content) return false;
  _fileName = path;
  std::string_view rest = *content;
  while (!rest.empty()) {
    // The last line may lack its line break: find then gives npos, and the minimum makes it the
    // end of the text.
    const auto end = std::min(rest.find('\n'), rest.size());
    const std::string_view line = rest.substr(0, end);
    rest.remove_prefix(std::min(end + 1, rest.size()));
    const auto blank = line.find(' ');
    // A line without a blank has no value and is passed over.
    if (blank == std::string_view::npos) continue;
    std::string_view value = line.substr(blank + 1);
    // A missing closing quote leaves the rest of the line.
    if (value.starts_with('"')) value = value.substr(1, value.find('"', 1) - 1);
    setString(line.substr(0, blank), value);
  }
  return true;
}

bool ZQStringFile::save(std::optional<std::string> path) const {
  std::string content;
  // The map has no order of its own, so lines may come out in another order than they were loaded
  // in.
  for (const auto& [key, value] : _items) content.append(key).append(" \"").append(value).append("\"\n");
  return replaceFile(path.value_or(_fileName), content);
}

std::string ZQStringFile::getString(std::string_view key) const {
  if (const auto value = tryGetString(key)) return std::string(*value);
  return "Null = " + std::string(key);
}

std::optional<std::string_view> ZQStringFile::tryGetString(std::string_view key) const {
  const auto at = _items.find(key);
  if (at == _items.end()) return std::nullopt;
  // The view points into the map: it holds until this entry is next set.
  return at->second;
}

void ZQStringFile::setString(std::string_view key, std::string_view value) {
  if (const auto at = _items.find(key); at != _items.end())
    at->second = value;
  else
    _items.emplace(key, value);
}

}  // namespace zq
