// What the player chose on this device, kept in "user.cfg" between runs. Every setter writes the file at
// once, so that a crash loses nothing.
#pragma once

#include <string>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQStringFile.h"

namespace zq {

// Holds each setting twice, as a typed field for the getters and as a line in _stringFile for the
// disk. The setters go through set or setSwitch, which keep the two in step; a new setting also
// needs its key in load, or it would be written and never read back.
class ZQUserConfig final : public Singleton<ZQUserConfig> {
 public:
  // Has to run before the first setter, whose change would otherwise not reach the disk and could
  // be overwritten by the load.
  void load();
  void save() const;

  // Newest first, at most six.
  std::vector<std::string> listLastServers;
  // The names are joined with "|" and split there by load, so a name that contains one would come
  // back as two.
  void addLastServer(std::string name);
  // Empty as long as no server has been remembered.
  std::string getLastServerName() const;

  const std::string& getLastAccountName() const { return _strLastAccountName; }
  void setLastAccountName(const std::string& name) { set("LastAccount", _strLastAccountName, name); }
  int getLastWindowsDummyPlatformID() const { return _iLastWindowsDummyPlatformID; }
  void setLastWindowsDummyPlatformID(int id) {
    set("LastWindowsDummyPlatform", _iLastWindowsDummyPlatformID, id);
  }

  // One "1" or "0" and ";" for each chat channel.
  const std::string& getChatChannelSetting() const { return _strChatChannelSetting; }
  void setChatChannelSetting(const std::string& text) {
    // Compares first, because set writes the file even for an equal value.
    if (text != _strChatChannelSetting) set("ChatChannel", _strChatChannelSetting, text);
  }
  const std::string& getVoiceChannelSetting() const { return _strVoiceChannelSetting; }
  void setVoiceChannelSetting(const std::string& text) {
    if (text != _strVoiceChannelSetting) set("VoiceChannel", _strVoiceChannelSetting, text);
  }

  // Small records in the form of the features that keep them.
  const std::string& getCostGoldPetIDs() const { return _strCostGoldPetIDs; }
  void setCostGoldPetIDs(const std::string& text) { set("CostGoldPetIDs", _strCostGoldPetIDs, text); }
  const std::string& getNewEventRecord() const { return _strNewEventRecord; }
  void setNewEventRecord(const std::string& text) { set("NewEventRecord", _strNewEventRecord, text); }
  const std::string& getSkillSet() const { return _strSkillSet; }
  void setSkillSet(const std::string& text) { set("SkillSet", _strSkillSet, text); }

  bool getOnMusic() const { return _bOnMusic; }
  // Off is stored as -1 here, while setLeagueApplyTip stores 0.
  void setOnMusic(bool on) { setSwitch("OnMusic", _bOnMusic, on, -1); }
  double getMusicVolume() const { return _fMusicVolume; }
  void setMusicVolume(double volume) { set("MusicVolume", _fMusicVolume, volume); }
  bool getOnSound() const { return _bOnSound; }
  void setOnSound(bool on) { setSwitch("OnSound", _bOnSound, on, -1); }
  double getSoundVolume() const { return _fSoundVolume; }
  void setSoundVolume(double volume) { set("SoundVolume", _fSoundVolume, volume); }
  int getMaxVisibleActors() const { return _nMaxVisibleActors; }
  void setMaxVisibleActors(int count) { set("MaxVisibleActors", _nMaxVisibleActors, count); }
  int getRenderQuality() const { return _nRenderQuality; }
  void setRenderQuality(int level) { set("RenderQuality", _nRenderQuality, level); }
  // The quality that the player or the device fixed; 0 for automatic quality.
  int getManuRenderQuality() const { return _nManuRenderQuality; }
  // Leaves _nRenderQuality alone; whoever wants both changed has to set both.
  void setManuRenderQuality(int level) { set("ManuRenderQuality", _nManuRenderQuality, level); }
  // One bit for each EGameSettingType.
  int getShieldSetting() const { return _nShieldSetting; }
  // Replaces all the bits at once, so a caller that changes one must start from getShieldSetting.
  // With 5 stored, bits 0 and 2 are set, and adding bit 1 means passing 7.
  void setShieldSetting(int bits) { set("ShieldSetting", _nShieldSetting, bits); }

  // Any number above 0 counts as on, while the two team switches below ask for exactly 1. A stored
  // 2 would be on here and off there.
  bool getCheckProduce() const { return _nCheckProduce > 0; }
  void setCheckProduce(bool on) { set("CheckProduce", _nCheckProduce, on ? 1 : 0); }
  bool getTeamVibrate() const { return _nTeamVibrate == 1; }
  void setTeamVibrate(bool on) { set("TeamVibrate", _nTeamVibrate, on ? 1 : 0); }
  bool getTeamAutoAccept() const { return _nTeamAutoAccept == 1; }
  void setTeamAutoAccept(bool on) { set("TeamAutoAccept", _nTeamAutoAccept, on ? 1 : 0); }
  bool getLeagueApplyTip() const { return _bLeagueApplyTip; }
  void setLeagueApplyTip(bool on) { setSwitch("LeagueApplyTip", _bLeagueApplyTip, on, 0); }
  int getOfflineExp() const { return _nOfflineExp; }
  void setOfflineExp(int kind) { set("OfflineExp", _nOfflineExp, kind); }

  // Server time in seconds; 0 when it never happened on this device.
  double getLastPlayedTime() const { return _nLastPlayedTime; }
  void setLastPlayedTime(double seconds) { set("LastPlayedTime", _nLastPlayedTime, seconds); }
  double getChargeFirstTime() const { return _nChargeFirstTime; }
  void setChargeFirstTime(double seconds) { set("ChargeFirstTime", _nChargeFirstTime, seconds); }

 private:
  // Field and value must have the same type, since T is deduced from both: an int passed for a
  // double field doesn't compile. The line is set before save, which writes only what _stringFile
  // holds.
  template <class T>
  void set(const char* key, T& field, const T& value) {
    field = value;
    _stringFile.setString(key, field);
    save();
  }
  // Apart from set because a bool has to be stored as a number, with off as the one that stands
  // for false. It must not be above 0, or load would read it as on.
  void setSwitch(const char* key, bool& field, bool on, int off);

  ZQStringFile _stringFile;  // also holds lines that other versions wrote
  // Guards save. It turns true after a good read, and also when there was no file to read.
  bool _bLoaded = false;
  std::string _strLastAccountName, _strChatChannelSetting, _strVoiceChannelSetting;
  std::string _strCostGoldPetIDs, _strNewEventRecord, _strSkillSet;
  // The initial values here and below are what a first run gets, because load touches only fields
  // whose key the file has.
  int _iLastWindowsDummyPlatformID = 0;
  bool _bOnMusic = true, _bOnSound = true;
  double _fMusicVolume = 1, _fSoundVolume = 1;
  int _nMaxVisibleActors = 0, _nRenderQuality = 2, _nManuRenderQuality = 0, _nShieldSetting = 0;
  // Switches kept as numbers, all on at first; their setters store 1 or 0.
  int _nCheckProduce = 1, _nTeamVibrate = 1, _nTeamAutoAccept = 1;
  bool _bLeagueApplyTip = true;
  int _nOfflineExp = 1;
  double _nLastPlayedTime = 0, _nChargeFirstTime = 0;
};
// Keeps other files from instantiating the singleton themselves; the one instantiation is in
// ZQUserConfig.cpp.
extern template class Singleton<ZQUserConfig>;

}  // namespace zq
