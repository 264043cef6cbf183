// A text file of "key value" lines: the format of settings, display texts and the player's own settings. Keys
// and values are bytes as the file holds them.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "common/Format.h"

namespace zq {

struct TextHash {
  using is_transparent = void;
  std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

class ZQStringFile {
 public:
  // Adds the file's entries to those held; false, with no change, when it can't be read.
  bool load(const std::string& path);
  // Replaces the file as a whole: a crash or a full disk leaves the old one. Without a path, the one loaded
  // last.
  bool save(std::optional<std::string> path = std::nullopt) const;

  // "Null = " and the key when there is no entry.
  std::string getString(std::string_view key) const;
  std::optional<std::string_view> tryGetString(std::string_view key) const;
  void setString(std::string_view key, std::string_view value);
  void setString(std::string_view key, const char* value) { setString(key, std::string_view(value)); }
  void setString(std::string_view key, bool value) { setString(key, value ? "true" : "false"); }
  void setString(std::string_view key, int value) { setString(key, std::to_string(value)); }
  void setString(std::string_view key, double value) { setString(key, numberText(value)); }

 private:
  std::unordered_map<std::string, std::string, TextHash, std::equal_to<>> _items;
  std::string _fileName;
};

}  // namespace zq
