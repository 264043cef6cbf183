/*
 * Starts the client in small timed steps, then keeps its clocks and resolves its file paths. The
 * host calls init, whose timer leads to delayStart and then to repeated delayInit ticks, each
 * trying one entry of steps() until the list is done. The paths and the runtime are stored before
 * any step can run, because the steps and the path getters read them. Server time is kept as a
 * pair, the value received and the local clock at that moment, from which later times are worked
 * out.
 */
#include "client/ZQGameClient.h"

#include <ctime>

#include "award/ZQAwardRecharge.h"
#include "client/Random.h"
#include "client/ZQConfig.h"
#include "client/ZQConstants.h"
#include "client/ZQGameManager.h"
#include "client/ZQGameString.h"
#include "client/ZQGlobals.h"
#include "common/Log.h"
#include "common/TimerManager.h"
#include "csvtable/ZQCsvExpamplify.h"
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

namespace {
constexpr double kStepTime = 0.01;

// Turns a singleton's method into a plain function for the step list. A void method counts as
// finished at once; one with a result can return false to be run again on the next tick.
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
  // Both results are dropped, so a failed load can't hold up the start.
  ZQNotice::Instance().load();
  ZQServerList::Instance().load();
  return true;
}

// Recorded voice never survives a restart.
bool initVoicePath() {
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

// The order matters: the settings are loaded before the game manager, which reads them, and the
// login scene is entered only after the dialogs are set up. The list is built on the first call
// and shared from then on.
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

bool ZQGameClient::init(int runtime, const std::string& writeablePath, const std::string& dataPath,
                        const std::string& updatePath) {
  // The host's editor is a Windows build to us.
  _runtime = runtime == ZQConstants::OS_Editor ? ZQConstants::OS_Win : runtime;
  seedRandom(clockSeed());
  _writeablePath = writeablePath;
  _dataPath = dataPath;
  _updatePath = updatePath;
  // Even with no delay, the start waits for the timer manager's update, so init returns to the
  // host first.
  TimerManager::Instance().addTimer([this] { delayStart(); }, 0);
  ZQDrovNetwork::Instance().init(dataPath);
  return true;
}

void ZQGameClient::delayStart() {
  UIManager::Instance().setUIState(UIConstants::UISTATE_START);
  uiupdate::Instance().start();
  // Counts from 1, so the step to run is at _step - 1.
  _step = 1;
  TimerManager::Instance().addTimer([this] { delayInit(); }, 0);
}

void ZQGameClient::delayInit() {
  // The next tick is planned first: a step that hasn't finished simply runs again.
  if (_step < steps().size()) TimerManager::Instance().addTimer([this] { delayInit(); }, kStepTime);
  // The index stays in range because no further tick is planned once _step equals the size. The
  // last step therefore gets a single try, which suffices as endInit always returns true.
  const Step& step = steps()[_step - 1];
  if (!step.run()) return;
  printLog("start", "%d of %d: %s", _step, steps().size(), step.name);
  ++_step;
}

// Counts the step in progress as done: with 14 steps it starts at 1/14 and reaches 1 while the
// last one is still to run. After that _step is 15, and the minimum keeps 15/14 from showing.
double ZQGameClient::getLoadingProgress() const {
  return std::min(1.0, static_cast<double>(_step) / static_cast<double>(steps().size()));
}

// The host passes a running time, not a difference, so the delta must be taken before _time is
// overwritten.
void ZQGameClient::update(double time) {
  _deltaTime = time - _time;
  _time = time;
  ZQGameManager::Instance().update(_deltaTime);
}

void ZQGameClient::onAppQuit() { ZQUserConfig::Instance().save(); }

double ZQGameClient::getRealTime() const { return CS_GetTime(); }

// Until the server has sent its time, the device's clock stands in, in whole seconds. Afterwards,
// a server time of 1000.5 received at local time 20 reads 1015.5 at local time 35.
double ZQGameClient::getServerTime() const {
  if (!_serverTime) return static_cast<double>(std::time(nullptr));
  return *_serverTime + CS_GetTime() - _serverTimeClient;
}

void ZQGameClient::setServerTime(const SystemTimeDetail& time) {
  // A tm counts years from 1900 and months from 0, so 2024 and 3 become 124 and 2. Only year and
  // month are clamped; mktime carries over days and times beyond their range.
  std::tm date{};
  date.tm_year = std::clamp(time.sys_year(), 1900, 9999) - 1900;
  date.tm_mon = std::clamp(time.sys_mon(), 1, 12) - 1;
  date.tm_mday = time.sys_mday();
  date.tm_hour = time.sys_hour();
  date.tm_min = time.sys_min();
  date.tm_sec = time.sys_sec();
  // Whether summer time holds is the device's to find out: broken down again, the date must be the same.
  date.tm_isdst = -1;
  const auto seconds = static_cast<double>(std::mktime(&date));
  _serverTime = seconds + 0.001 * time.sys_milsec();
  _serverTimeClient = CS_GetTime();
  ZQUserConfig::Instance().setLastPlayedTime(seconds);
  // Comes last, when the new server time is already in place for getServerTime.
  ZQAwardRecharge::Instance().initWorkByServerTime();
}

void ZQGameClient::setServerLevel(int level) {
  _serverLevel = level;
  listExpamplify = ZQCsvExpamplifyManager::Instance().getDataListByServerLevel(level);
}

// Keeps the moment the day arrived along with the day itself; a negative day becomes 0.
void ZQGameClient::setServerDay(int day) {
  _serverDayMsgTime = getServerTime();
  _serverDay = std::max(day, 0);
}

// On phones a file in the update folder takes precedence over the one shipped in the data folder,
// but only if it exists there. Elsewhere the update folder is never looked at. An empty path stays
// empty rather than turning into the bare folder.
std::string ZQGameClient::getPath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  if (path.empty()) return {};
  if (_runtime == ZQConstants::OS_Android || _runtime == ZQConstants::OS_iOS)
    if (ZQGlobals::fileExist(_updatePath + path)) return _updatePath + path;
  return _dataPath + path;
}

// Unlike getPath, doesn't look whether the file exists, so the result may name one that is yet to
// be written.
std::string ZQGameClient::getUpdatePath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  if (path.empty()) return {};
  const bool phone = _runtime == ZQConstants::OS_Android || _runtime == ZQConstants::OS_iOS;
  return (phone ? _updatePath : _dataPath) + path;
}

// Only iOS uses the separate writeable folder; the other runtimes, Android included, write below
// the data folder.
std::string ZQGameClient::getWritePath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  if (path.empty()) return {};
  return (_runtime == ZQConstants::OS_iOS ? _writeablePath : _dataPath) + path;
}

bool ZQGameClient::isSingleMode() const {
  return ZQConfig::Instance().bIsOffline || ZQEctypeManager::Instance().isSingle();
}
