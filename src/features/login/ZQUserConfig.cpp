/*
 * Loads the player's settings from a file of keys and values and writes them back as they change.
 * Loading copies the known keys into typed fields, while a setter changes its field and the line
 * in _stringFile together. Saving writes _stringFile and doesn't look at the fields, so a field
 * changed without its line is lost. Before a load, setters change memory only.
 */
#include "login/ZQUserConfig.h"

#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "host/Files.h"

namespace zq {

template class Singleton<ZQUserConfig>;

namespace {
constexpr std::size_t kLastServers = 6;

std::string path() { return ZQGameClient::Instance().getWritePath("user.cfg"); }

// A text that doesn't read as a number leaves its field alone.
void parse(std::string_view text, std::string& field) { field = text; }
void parse(std::string_view text, int& field) { field = toInteger(text).value_or(field); }
void parse(std::string_view text, double& field) { field = toNumber(text).value_or(field); }
// Above 0 is on, so "1" reads as true, and both "0" and "-1" as false.
void parse(std::string_view text, bool& field) {
  if (const auto number = toNumber(text)) field = *number > 0;
}
}  // namespace

void ZQUserConfig::load() {
  const bool loaded = _stringFile.load(path());
  print(loaded ? "ZQUserConfig loaded" : "ZQUserConfig load failed");
  // A first run has no file, and saving must work then too. Only a file that exists but can't be
  // read keeps it blocked.
  _bLoaded = loaded || !CS_IsFileExist(path());
  const auto read = [this](std::string_view key, auto& field) {
    // A missing key leaves the field as it was, which on the first load is its default.
    if (const auto text = _stringFile.tryGetString(key)) parse(*text, field);
  };
  read("LastAccount", _strLastAccountName);
  read("LastWindowsDummyPlatform", _iLastWindowsDummyPlatformID);
  read("ChatChannel", _strChatChannelSetting);
  read("VoiceChannel", _strVoiceChannelSetting);
  read("CostGoldPetIDs", _strCostGoldPetIDs);
  read("NewEventRecord", _strNewEventRecord);
  read("SkillSet", _strSkillSet);
  read("OnMusic", _bOnMusic);
  read("MusicVolume", _fMusicVolume);
  read("OnSound", _bOnSound);
  read("SoundVolume", _fSoundVolume);
  read("MaxVisibleActors", _nMaxVisibleActors);
  read("RenderQuality", _nRenderQuality);
  read("ManuRenderQuality", _nManuRenderQuality);
  read("ShieldSetting", _nShieldSetting);
  read("CheckProduce", _nCheckProduce);
  read("TeamVibrate", _nTeamVibrate);
  read("TeamAutoAccept", _nTeamAutoAccept);
  read("LeagueApplyTip", _bLeagueApplyTip);
  read("OfflineExp", _nOfflineExp);
  read("LastPlayedTime", _nLastPlayedTime);
  read("ChargeFirstTime", _nChargeFirstTime);
  if (const auto servers = _stringFile.tryGetString("LastServer")) listLastServers = split(*servers, "|");
}

void ZQUserConfig::save() const {
  // A file that start-up hasn't read yet, or couldn't, would be replaced with next to nothing.
  if (!_bLoaded) return;
  print(_stringFile.save(path()) ? "ZQUserConfig saved" : "ZQUserConfig save failed");
}

void ZQUserConfig::setSwitch(const char* key, bool& field, bool on, int off) {
  field = on;
  // The caller picks the number for off; -1 and 0 both read back as false.
  _stringFile.setString(key, on ? 1 : off);
  save();
}

std::string ZQUserConfig::getLastServerName() const {
  return listLastServers.empty() ? std::string() : listLastServers.front();
}

void ZQUserConfig::addLastServer(std::string name) {
  // A server that is first already costs no write.
  if (name.empty() || getLastServerName() == name) return;
  // Removing the old entry first keeps each name once: adding B to A, B, C gives B, A, C, stored
  // as "B|A|C".
  std::erase(listLastServers, name);
  listLastServers.insert(listLastServers.begin(), name);
  // With six others in the list the insertion makes seven, and the oldest goes.
  if (listLastServers.size() > kLastServers) listLastServers.pop_back();
  std::string text;
  for (const auto& server : listLastServers) text += (text.empty() ? "" : "|") + server;
  _stringFile.setString("LastServer", text);
  save();
}

}  // namespace zq
