/*
 * Applies the saved choices at start and keeps them in step with the server and the frame rate.
 * init fills the members from ZQUserConfig, and saveGameSetting writes them back. For the server
 * there are two states side by side: what the player has chosen, and what the server last had.
 * Their difference is what gets sent, and it is merged into a copy that arrives later. checkFps
 * collects frame rates in windows and moves quality and actor count together through onFpsChange.
 */
#include "login/ZQGameSetting.h"

#include "chat/ZQChat.h"
#include "common/Log.h"
#include "common/Masks.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "host/Effects.h"
#include "host/Graphics.h"
#include "host/Platform.h"
#include "login/ZQCsvDeviceconfig.h"
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"
#include "login/uisetting.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "relation/uiteacher.h"
#include "skill/SkillConstants.h"
#include "skill/ZQAutoCombat.h"
#include "skill/uiautocombatsetting.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/uiloading.h"

namespace zq {

template class Singleton<ZQGameSetting>;

namespace {
constexpr int kEffectCounts[] = {5, 15, 20};  // by quality
constexpr double kLongestFrame = 1;           // longer, the device slept
constexpr int kWidth = 1280, kWidthSimple = 960, kWidthiOS = 1920;

// One row for each privacy switch, used in both directions: setShieldSetting unpacks bits into the
// members, packShieldSetting packs them again. A switch without a row would be neither read nor
// sent.
struct PrivacyFlag {
  bool ZQGameSetting::*flag;
  int type;  // its bit
};
constexpr PrivacyFlag kPrivacyFlags[] = {
    {&ZQGameSetting::bRefuseFriendApply, EGameSettingType::eGameSettingType_RefuseAddFriend},
    {&ZQGameSetting::bRefuseTeamApply, EGameSettingType::eGameSettingType_RefuseTeamInvite},
    {&ZQGameSetting::bRefuseGuildApply, EGameSettingType::eGameSettingType_RefuseLeagueInvite},
    {&ZQGameSetting::bRefuseStrangerMsg, EGameSettingType::eGameSettingType_RefuseStrangerMsg},
    {&ZQGameSetting::bShieldFaction, EGameSettingType::eGameSettingType_ShieldSameFaction},
    {&ZQGameSetting::bShieldAll, EGameSettingType::eGameSettingType_ShieldOtherPlayer},
    {&ZQGameSetting::bRefuseStudent, EGameSettingType::eGameSettingType_RefuseAddStudent},
    {&ZQGameSetting::bShieldActNpc, EGameSettingType::eGameSettingType_ShieldActNpc},
};

// By level, from fewest to most.
int actorCount(int level) {
  // The level must be 1 to 3, as it is used as an index less one. matchDevice tests its row for
  // that before it calls.
  const ZQConfig& config = ZQConfig::Instance();
  const int counts[] = {config.nActorNumFewest, config.nActorNumMedium, config.nActorNumMost};
  return counts[level - 1];
}

// What the player has changed from what the server had.
int withChanges(int copy, int before, int chosen) {
  // With copy 0101, before 0001 and chosen 0011, changed is 0010: that bit comes from the choice
  // and the others from the copy, which gives 0111.
  const int changed = chosen ^ before;
  return (copy & ~changed) | (chosen & changed);
}

int excludedSkills() {
  int bits = 0;
  for (int button = SkillConstants::MinSkillButtonID; button <= SkillConstants::MaxButtonID; ++button)
    if (ZQAutoCombat::Instance().isExcludedSkillIndex(button)) bits |= maskOf(button);
  return bits;
}

void excludeSkills(int bits) {
  for (int button = SkillConstants::MinSkillButtonID; button <= SkillConstants::MaxButtonID; ++button)
    ZQAutoCombat::Instance().excludeSkillIndex(button, !hasBit(bits, button));
}
}  // namespace

bool ZQGameSetting::init() {
  const ZQUserConfig& saved = ZQUserConfig::Instance();
  // Nobody has played on this device yet: it may be one whose right settings are known.
  if (saved.getLastPlayedTime() == 0) matchDevice();
  // matchDevice has written to the same saved settings that are read from here on, so the values
  // of a known device take effect in this very start.
  setOnMusic(saved.getOnMusic());
  setMusicVolume(std::abs(saved.getMusicVolume()));
  setOnSoundEffect(saved.getOnSound());
  setSoundEffectVolume(std::abs(saved.getSoundVolume()));
  setRenderQuality(saved.getRenderQuality());
  setMaxVisibleActors(saved.getMaxVisibleActors());
  setShieldSetting(saved.getShieldSetting());
  return true;
}

void ZQGameSetting::matchDevice() {
  const std::string model = CS_GetDeviceModel();
  const auto* row = ZQCsvDeviceconfigManager::Instance().getDataByDeviceModel(model);
  const bool debug = ZQConfig::Instance().bIsDebug;
  if (!row) {
    if (debug) print("Device not match:" + model);
    return;
  }
  if (debug) print(formatText("Device match :%s val: %d", model, row->iRenderQuality));
  ZQUserConfig& saved = ZQUserConfig::Instance();
  saved.setRenderQuality(row->iRenderQuality);
  // As the player's own choice, a value other than Quality_None makes checkFps return at once, so
  // the quality is no longer adjusted by itself.
  saved.setManuRenderQuality(row->iRenderQuality);
  if (row->iActorNum >= 1 && row->iActorNum <= 3) saved.setMaxVisibleActors(actorCount(row->iActorNum));
}

void ZQGameSetting::reset() {
  _listFpsValues.clear();
  _listRecoverFpsValues.clear();
  curFpsLevel = EFpsLevel::Medium;
  _bHasCopy = false;
  // Nobody has chosen a count on this device: with 0 the player would stand alone in the world.
  if (nMaxVisibleActors == 0) setMaxVisibleActors(ZQConfig::Instance().nActorNumMedium);
}

// What it has changed and not sent isn't the next one's wish.
void ZQGameSetting::forgetRole() {
  // The switches fall back to what the server last had. Skills and target go to 0 on both sides at
  // once: if only the choice were cleared, the next comparison would take it for a change by the
  // player.
  setShieldSetting(_nShieldSetting);
  excludeSkills(_nExcludeSkill = 0);
  ZQAutoCombat::Instance().setPreferTargetType(_nPreferredTarget = 0);
  _bSendChange = false;
}

void ZQGameSetting::setOnMusic(bool on) {
  // exchange returns the old value, so the host hears only of a real change. As bOnMusic starts
  // out true, a saved true makes no call in init.
  if (std::exchange(bOnMusic, on) != on) CS_SetMusicOn(on);
}

void ZQGameSetting::setOnSoundEffect(bool on) {
  if (std::exchange(bOnSoundEffect, on) != on) CS_SetSoundOn(on);
}

void ZQGameSetting::setShieldSetting(int bits) {
  _nShieldSetting = bits;
  for (const PrivacyFlag& privacy : kPrivacyFlags) this->*privacy.flag = hasBit(bits, privacy.type);
}

int ZQGameSetting::packShieldSetting() const {
  int bits = 0;
  for (const PrivacyFlag& privacy : kPrivacyFlags)
    if (this->*privacy.flag) bits |= maskOf(privacy.type);
  return bits;
}

void ZQGameSetting::setRenderQuality(int level) {
  // An unchanged level skips the host calls and the new resolution. A level above Quality_Max,
  // such as 7, becomes Quality_Default, which is 2.
  if (level == nRenderQuality) return;
  if (level > Quality_Max) level = Quality_Default;
  nRenderQuality = level;
  CS_SetSceneGraphic(level);
  CS_SetUIGraphicLevel(level);
  CS_SetUIActorGraphic(level);
  // Level 1 allows 5 effects and level 3 allows 20. Quality_None has no entry, since its index
  // would be -1, and leaves the count as it is.
  if (level >= Quality_Simple) CS_SetMaxSkillEffectCount(kEffectCounts[level - 1]);
  setResolution();
}

void ZQGameSetting::setResolution() {
  const auto [width, height] = CS_GetScreenSize();
  const int runtime = ZQGameClient::Instance().getRuntime();
  const bool phone = runtime != ZQConstants::OS_Win;
  if (const auto* row = ZQCsvDeviceconfigManager::Instance().getDataByDeviceModel(CS_GetDeviceModel())) {
    if (width != row->iResolutionWidth || height != row->iResolutionHeight)
      CS_SetScreenResolution(row->iResolutionWidth, row->iResolutionHeight, phone);
    return;
  }
  // The target is never wider than the screen. An Android screen of 2340 by 1080 without a row
  // gets 1280, or 960 at Quality_Simple.
  int target = std::min(runtime == ZQConstants::OS_iOS ? kWidthiOS : kWidth, width);
  if (runtime != ZQConstants::OS_iOS && nRenderQuality == Quality_Simple)
    target = std::min(kWidthSimple, target);
  // Keeps the shape of the screen and rounds up: 1280 * 1080 / 2340 is about 590.8 and becomes
  // 591.
  const int targetHeight =
      target == width ? height : static_cast<int>(std::ceil(static_cast<double>(target) * height / width));
  CS_SetScreenResolution(target, targetHeight, phone);
}

void ZQGameSetting::reqGameSetting() { _copies.add(send(GameSettingReqC2G()), _saveCount); }

// An answer asked for at save count 2 is dropped once a save has made it 3. One without a note
// counts as current.
void ZQGameSetting::onGameSettingAckG2C(const GameSettingAckG2C& msg) {
  // One that was asked for before the last save is older than what was saved.
  if (_copies.take().value_or(_saveCount) != _saveCount) return;
  // setShieldSetting also puts the merged bits into _nShieldSetting, so the server's own value
  // must be restored right after. Otherwise a change not yet sent would look as if the server had
  // it.
  setShieldSetting(withChanges(msg.gamesetting(), _nShieldSetting, packShieldSetting()));
  _nShieldSetting = msg.gamesetting();
  ZQAutoCombat& combat = ZQAutoCombat::Instance();
  excludeSkills(withChanges(msg.excludeskill(), _nExcludeSkill, excludedSkills()));
  _nExcludeSkill = msg.excludeskill();
  // A single value can't be merged by bits: the server's is taken only while the player still has
  // the one last known.
  if (combat.getPreferTargetType() == _nPreferredTarget) combat.setPreferTargetType(msg.preferredtarget());
  _nPreferredTarget = msg.preferredtarget();
  _bHasCopy = true;
  if (std::exchange(_bSendChange, false)) reqSetGameSetting();
  uisetting::Instance().refresh();
  uiautocombatsetting::Instance().refresh();
  uiteacher::Instance().refreshWantStudent();
}

void ZQGameSetting::reqSetGameSetting() {
  // It carries everything, so what the player hasn't touched must be known first.
  _bSendChange = !_bHasCopy || !ZQDrovNetwork::Instance().isHeard();
  // The wish stays noted until onGameSettingAckG2C has a copy to compare with, or onReconnect
  // finds the connection back.
  if (_bSendChange) return;
  const int shield = packShieldSetting(), excluded = excludedSkills();
  const int target = ZQAutoCombat::Instance().getPreferTargetType();
  if (shield == _nShieldSetting && excluded == _nExcludeSkill && target == _nPreferredTarget) return;
  SetGameSettingReqC2G req;
  req.set_gamesetting(shield);
  req.set_excludeskill(excluded);
  req.set_preferredtarget(target);
  send(req);
  // From here on, answers to requests made before this save are out of date. The new values count
  // as the server's at once, without a confirmation.
  ++_saveCount;
  _nShieldSetting = shield;
  _nExcludeSkill = excluded;
  _nPreferredTarget = target;
}

void ZQGameSetting::onReconnect() { _bHasCopy ? reqSetGameSetting() : reqGameSetting(); }

void ZQGameSetting::saveGameSetting() {
  reqSetGameSetting();
  ZQUserConfig& saved = ZQUserConfig::Instance();
  saved.setShieldSetting(packShieldSetting());
  saved.setOnMusic(bOnMusic);
  saved.setMusicVolume(fMusicVolume);
  saved.setOnSound(bOnSoundEffect);
  saved.setSoundVolume(fSoundEffectVolume);
  saved.setMaxVisibleActors(nMaxVisibleActors);
  saved.setRenderQuality(nRenderQuality);
}

void ZQGameSetting::checkFps(double delta) {
  // Measures only in automatic quality and while the world is in view, since a pause or the
  // loading screen says nothing about play. The open window is kept and goes on afterwards.
  if (ZQUserConfig::Instance().getManuRenderQuality() != Quality_None ||
      ZQGameManager::Instance().fPausedTime > 0 || !ZQLogin::Instance().isEnterWorld() ||
      UIManager::Instance().getUIState() != UIConstants::UISTATE_MAIN || uiloading::Instance().IsShow())
    return;
  if (delta > kLongestFrame) return;
  const ZQConfig& config = ZQConfig::Instance();
  _fCheckFpsDuration += delta;
  // Each frame counts with its own rate: 0.02 and 0.1 seconds give 50 and 10, on average 30. A
  // delta of 0 can't be divided by and counts as the low limit.
  _listFpsValues.push_back(delta > 0 ? 1 / delta : config.nFpsValueLow);
  if (_fCheckFpsDuration < config.fCheckFpsDuration) return;

  _fCheckFpsDuration = 0;
  const auto [level, average] = getFpsLevel(_listFpsValues);
  _listFpsValues.clear();
  // One bad window is enough to go down, and it discards the good ones collected so far.
  if (level < curFpsLevel) {
    curFpsLevel = level;
    onFpsChange();
    _listRecoverFpsValues.clear();
  } else if (level > curFpsLevel) {
    // Raising waits for several good windows, or the quality would swing.
    _listRecoverFpsValues.push_back(average);
    if (static_cast<int>(_listRecoverFpsValues.size()) < config.nFpsRecoverRate) return;
    const int recovered = getFpsLevel(_listRecoverFpsValues).first;
    _listRecoverFpsValues.clear();
    if (recovered <= curFpsLevel) return;
    curFpsLevel = recovered;
    onFpsChange();
  }
}

std::pair<int, double> ZQGameSetting::getFpsLevel(const std::vector<double>& values) const {
  const ZQConfig& config = ZQConfig::Instance();
  const double average = values.empty() ? 0
                                        : std::accumulate(values.begin(), values.end(), 0.0) /
                                              static_cast<double>(values.size());
  // A value right on a limit belongs to the lower level, and an empty list averages 0.
  if (average <= config.nFpsValueLow) return {EFpsLevel::Low, average};
  return {average <= config.nFpsValueHigh ? EFpsLevel::Medium : EFpsLevel::High, average};
}

void ZQGameSetting::onFpsChange() {
  // The levels of frame rate and quality have the same numbers.
  const int quality = curFpsLevel, count = actorCount(curFpsLevel);
  // Compared before the setters overwrite the old values. If quality and count move in opposite
  // directions, the message speaks of lowering.
  const bool lower = quality < nRenderQuality || count < nMaxVisibleActors;
  const bool higher = quality > nRenderQuality || count > nMaxVisibleActors;
  setRenderQuality(quality);
  setMaxVisibleActors(count);
  if (lower || higher)
    ZQChat::Instance().addChatData(
        gameText(lower ? "SystemSetting_AutoQualityLower" : "SystemSetting_AutoQualityHigher"),
        EChatChannel::EChatChannel_Sys);
}

}  // namespace zq
