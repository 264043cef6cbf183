#include "core/ZQGameClient.h"

#include <ctime>

#include "award/ZQAwardRecharge.h"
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
  if (!_serverTime) return static_cast<double>(std::time(nullptr));
  return *_serverTime + CS_GetTime() - _serverTimeClient;
}

void ZQGameClient::setServerTime(const SystemTimeDetail& time) {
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
