// The player's graphics, sound and privacy settings while the client runs: handed to the host, kept in step
// with the copy on the server, and the quality lowered or raised by itself when the frame rate calls for it.
#pragma once

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

#include "common/Singleton.h"
#include "network/RequestNotes.h"
#include "protocol/login_protocol_fwd.h"

namespace zq {

class ZQGameSetting final : public Singleton<ZQGameSetting> {
 public:
  static constexpr int Quality_None = 0;  // as the player's own choice: automatic
  static constexpr int Quality_Simple = 1;
  static constexpr int Quality_Medium = 2;
  static constexpr int Quality_Excellent = 3;
  static constexpr int Quality_Max = Quality_Excellent;
  static constexpr int Quality_Default = Quality_Medium;

  bool init();
  void reset();
  void forgetRole();
  // Each frame, with its duration in seconds.
  void checkFps(double delta);

  void setOnMusic(bool on);
  void setOnSoundEffect(bool on);
  void setMusicVolume(double volume) { fMusicVolume = volume; }
  void setSoundEffectVolume(double volume) { fSoundEffectVolume = volume; }
  void setRenderQuality(int level);
  void setMaxVisibleActors(int count) { nMaxVisibleActors = count; }

  // These only store the choice: reqSetGameSetting sends what has changed.
  void setRefuseFriendApply(bool on) { bRefuseFriendApply = on; }
  void setRefuseTeamApply(bool on) { bRefuseTeamApply = on; }
  void setRefuseGuildApply(bool on) { bRefuseGuildApply = on; }
  void setRefuseStrangerMsg(bool on) { bRefuseStrangerMsg = on; }
  void setShieldFaction(bool on) { bShieldFaction = on; }
  void setShieldAll(bool on) { bShieldAll = on; }
  void setRefuseStudent(bool on) { bRefuseStudent = on; }
  void setShieldActNpc(bool on) { bShieldActNpc = on; }
  void setShieldSetting(int bits);

  // The server's copy. What the player has changed since asking stays.
  void reqGameSetting();
  void reqSetGameSetting();
  // In a dungeon that went on without it: what the player has set meanwhile isn't to be overwritten.
  void onReconnect();
  void saveGameSetting();
  void onGameSettingAckG2C(const GameSettingAckG2C& msg);

  bool bOnMusic = true, bOnSoundEffect = true;
  double fMusicVolume = 0, fSoundEffectVolume = 0;
  int nRenderQuality = 0, nMaxVisibleActors = 0;
  bool bRefuseFriendApply = false, bRefuseTeamApply = false, bRefuseGuildApply = false;
  bool bRefuseStrangerMsg = false, bRefuseStudent = false;
  bool bShieldFaction = false, bShieldAll = false, bShieldActNpc = false;

 private:
  void matchDevice();
  void setResolution();
  int packShieldSetting() const;
  std::pair<int, double> getFpsLevel(const std::vector<double>& values) const;
  void onFpsChange();

  // As the server has them.
  int _nShieldSetting = 0, _nExcludeSkill = 0, _nPreferredTarget = 0;
  int _saveCount = 0;
  RequestNotes<int> _copies;  // the save count of when they were asked for
  bool _bHasCopy = false;     // since the role entered the world
  bool _bSendChange = false;  // as soon as there is one

  double _fCheckFpsDuration = 0;
  std::vector<double> _listFpsValues;         // of the window that is open
  std::vector<double> _listRecoverFpsValues;  // averages of windows above the level in force
  int curFpsLevel = 0;                        // EFpsLevel
};
extern template class Singleton<ZQGameSetting>;

}  // namespace zq
