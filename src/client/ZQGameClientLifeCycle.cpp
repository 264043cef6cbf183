/*
 * Carries the client from the host's init call through loading to the frame updates and the final
 * save. Timers drive the start: init plans delayStart, which shows the update dialog and plans
 * delayInit, and this works through steps() one entry per tick. _nInitIndex is the only record of
 * progress, shared by the loader and the progress display. A step that returns false holds back
 * the ones after it, so later steps can count on earlier ones.
 */
#include "award/ZQAwardRecharge.h"
#include "chat/ZQChat.h"
#include "common/Log.h"
#include "common/TimerManager.h"
#include "core/Calendar.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvTableManager.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Files.h"
#include "host/Platform.h"
#include "host/Time.h"
#include "item/ZQItemManager.h"
#include "login/ZQGameSetting.h"
#include "login/ZQNotice.h"
#include "login/ZQServerList.h"
#include "login/ZQUserConfig.h"
#include "login/uiupdate.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/common_define.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {
constexpr double kStepTime = 0.01;

// Lets void and bool methods share one step signature. The check is made at compile time, so a
// void method is never asked for a value; it simply reports success.
template <class T, auto Operation>
bool run() {
  if constexpr (std::is_void_v<decltype((T::Instance().*Operation)())>) {
    (T::Instance().*Operation)();
    return true;
  } else {
    return (T::Instance().*Operation)();
  }
}

// Neither file is needed to go on.
bool initNetwork() {
  ZQNotice::Instance().load();
  ZQServerList::Instance().load();
  return true;
}

// Recorded voice never survives a restart.
bool initVoicePath() {
  // The folder is removed and made again rather than emptied file by file. Screenshots, in
  // contrast, are kept, and their folder is made only when missing.
  const std::string path = ZQGameClient::Instance().getWritePath("voice/");
  if (CS_IsDirExist(path)) CS_DeleteDir(path);
  CS_CreateDir(path);
  return true;
}

bool initScreenShotPath() {
  const std::string path = ZQGameClient::Instance().getWritePath("screenshot/");
  if (!CS_IsDirExist(path)) CS_CreateDir(path);
  return true;
}

bool endInit() {
  CS_OnTalkingDataEvent("DrovLoadFinish");
  return true;
}
}  // namespace

// Entries that read loaded data must stay below the ones that load it: the game manager's init and
// initEnd both use ZQConfig, which the second entry fills.
const std::vector<ZQGameClient::Step>& ZQGameClient::steps() {
  static const std::vector<Step> all = {
      {"announcement and server list", initNetwork},
      {"settings", run<ZQConfig, &ZQConfig::load>},
      {"display texts", run<ZQGameString, &ZQGameString::load>},
      {"tables", run<ZQCsvTableManager, &ZQCsvTableManager::load>},
      {"item kinds", run<ZQItemManager, &ZQItemManager::loadData>},
      {"the player's settings", run<ZQUserConfig, &ZQUserConfig::load>},
      {"voice folder", initVoicePath},
      {"screenshot folder", initScreenShotPath},
      {"game manager", run<ZQGameManager, &ZQGameManager::init>},
      {"dialogs", run<UIManager, &UIManager::init>},
      {"common dialogs", run<UIManager, &UIManager::preloadUI>},
      {"graphics settings", run<ZQGameSetting, &ZQGameSetting::init>},
      {"login scene", run<ZQGameManager, &ZQGameManager::initEnd>},
      {"analytics", endInit},
  };
  return all;
}

// Paths are stored before the first timer is planned, as the voice and screenshot steps ask for a
// write path.
bool ZQGameClient::init(int runtime, const std::string& writeablePath, const std::string& dataPath,
                        const std::string& updatePath) {
  // The host's editor is a Windows build to us.
  _nRuntime = runtime == ZQConstants::OS_Editor ? ZQConstants::OS_Win : runtime;
  seedRandom(clockSeed());
  _strWriteablePath = writeablePath;
  _strDataPath = dataPath;
  _strUpdatePath = updatePath;
  TimerManager::Instance().addTimer([this] { delayStart(); }, 0);
  ZQDrovNetwork::Instance().init(dataPath);
  return true;
}

void ZQGameClient::delayStart() {
  UIManager::Instance().setUIState(UIConstants::UISTATE_START);
  uiupdate::Instance().start();
  // One-based: 1 stands for the first entry, and one past the size means that all have run.
  _nInitIndex = 1;
  TimerManager::Instance().addTimer([this] { delayInit(); }, 0);
}

void ZQGameClient::delayInit() {
  // The next tick is planned first: a step that hasn't finished simply runs again.
  if (_nInitIndex < steps().size()) TimerManager::Instance().addTimer([this] { delayInit(); }, kStepTime);
  const Step& step = steps()[_nInitIndex - 1];
  // Returning here leaves the index alone, so the tick already planned tries the same step again
  // after kStepTime.
  if (!step.run()) return;
  printLog("start", "%d of %d: %s", _nInitIndex, steps().size(), step.name);
  ++_nInitIndex;
}

// With 14 steps, index 7 gives 0.5; the index ends at 15, which the minimum holds at 1.
double ZQGameClient::getLoadingProgress() const {
  return std::min(1.0, static_cast<double>(_nInitIndex) / static_cast<double>(steps().size()));
}

void ZQGameClient::update(double time) {
  _fDeltaTime = time - _fTime;
  _fTime = time;
  ZQGameManager::Instance().update(_fDeltaTime);
}

// The chat is told first, so any change it makes to the user settings is still in time for the
// save.
void ZQGameClient::onAppQuit() {
  ZQChat::Instance().onAppLeave();
  ZQUserConfig::Instance().save();
}

// The milliseconds go only into the stored server time: 250 of them add 0.25, while the last
// played time gets whole calendar seconds. The local clock is noted right after, so that time
// passed since can be added later.
void ZQGameClient::setServerTime(const SystemTimeDetail& time) {
  const double seconds = Calendar::toTime(
      {time.sys_year(), time.sys_mon(), time.sys_mday(), time.sys_hour(), time.sys_min(), time.sys_sec()});
  _fServerTime = seconds + 0.001 * time.sys_milsec();
  _fServerTimeClient = CS_GetTime();
  ZQUserConfig::Instance().setLastPlayedTime(seconds);
  ZQAwardRecharge::Instance().initWorkByServerTime();
}

// Either cause is enough: the offline setting, or an instance that reports itself as single.
bool ZQGameClient::isSingleMode() const {
  return ZQConfig::Instance().bIsOffline || ZQEctypeManager::Instance().isSingle();
}

}  // namespace zq
