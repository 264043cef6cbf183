#include "core/ZQGameClient.h"

#include "award/ZQAwardRecharge.h"
#include "core/Calendar.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGlobals.h"
#include "csvtable/ZQCsvExpamplify.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Time.h"
#include "login/ZQUserConfig.h"
#include "protocol/common_define.h"

double ZQGameClient::getRealTime() const { return CS_GetTime(); }

double ZQGameClient::getServerTime() const {
  if (!_serverTime) return CS_GetDateTime();
  return *_serverTime + CS_GetTime() - _serverTimeClient;
}

void ZQGameClient::setServerTime(const SystemTimeDetail& time) {
  const double seconds = Calendar::toTime(
      {time.sys_year(), time.sys_mon(), time.sys_mday(), time.sys_hour(), time.sys_min(), time.sys_sec()});
  _serverTime = seconds + 0.001 * time.sys_milsec();
  _serverTimeClient = CS_GetTime();
  ZQUserConfig::Instance().setLastPlayedTime(seconds);
  ZQAwardRecharge::Instance().initWorkByServerTime();
}

void ZQGameClient::setServerLevel(int level) {
  _serverLevel = level;
  listExpamplify = ZQCsvExpamplifyManager::Instance().getDataListByServerLevel(level);
}

void ZQGameClient::setServerDay(int day) {
  _serverDayMsgTime = getServerTime();
  _serverDay = std::max(day, 0);
}

std::string ZQGameClient::getPath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  if (path.empty()) return {};
  if (_runtime == ZQConstants::OS_Android || _runtime == ZQConstants::OS_iOS)
    if (ZQGlobals::fileExist(_updatePath + path)) return _updatePath + path;
  return _dataPath + path;
}

std::string ZQGameClient::getUpdatePath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  if (path.empty()) return {};
  const bool phone = _runtime == ZQConstants::OS_Android || _runtime == ZQConstants::OS_iOS;
  return (phone ? _updatePath : _dataPath) + path;
}

std::string ZQGameClient::getWritePath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  if (path.empty()) return {};
  return (_runtime == ZQConstants::OS_iOS ? _writeablePath : _dataPath) + path;
}

bool ZQGameClient::isSingleMode() const {
  return ZQConfig::Instance().bIsOffline || ZQEctypeManager::Instance().isSingle();
}
