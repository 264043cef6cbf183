// A camera's settings as data files write them: "distance=8;pitch=30", in any separators.
#pragma once

#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace zq {

class CameraSettings {
 public:
  explicit CameraSettings(std::string_view text);
  // Nothing for a key that is missing or has no number.
  std::optional<double> operator[](std::string_view key) const;
  // In the order of the text.
  const std::vector<std::pair<std::string_view, std::optional<double>>>& all() const { return _entries; }

 private:
  std::vector<std::pair<std::string_view, std::optional<double>>> _entries;
};

}  // namespace zq
