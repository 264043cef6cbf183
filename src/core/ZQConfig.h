// The shipped settings, read once at start-up. The fields are listed in ZQConfig.settings; those whose text
// needs taking apart stand here.
#pragma once

#include <memory>
#include <unordered_map>
#include <unordered_set>

#include "common/Singleton.h"
#include "common/ZQStringFile.h"
#include "core/ZQConfigFields.h"

namespace zq {

class ZQConfig final : public ZQConfigFields, public Singleton<ZQConfig> {
 public:
  // False, with no field set, when the file can't be read.
  bool load();
  // The raw value of any key of the file.
  std::string getString(std::string_view key) const { return _file.getString(key); }
  std::optional<std::string_view> tryGetString(std::string_view key) const { return _file.tryGetString(key); }

  int nActorNumMost = 0, nActorNumMedium = 0, nActorNumFewest = 0;
  int nFpsValueLow = 0, nFpsValueHigh = 0;
  std::unordered_map<int, int> dicAutoInteractTask;  // task to the NPC that interacts by itself
  std::unordered_set<int> dicNoviceAutoSkip;
  std::unordered_set<int> dicWithoutCullMap;

  // Physics of the player's movement, handed to the host at start-up.
  static constexpr double fGravity = 30;
  static constexpr double fJumpSpeed = 9.75;
  static constexpr double fClimbSpeed = 3;
  static constexpr double fMaxDropDownSpeed = 14;
  static constexpr double fJumpHeightThreshold = 0.1;
  static constexpr double fJumpHorizontalSpeedFactor = 1;

 private:
  ZQStringFile _file;
  bool _saidMissing = false;
};
extern template class Singleton<ZQConfig>;

}  // namespace zq
