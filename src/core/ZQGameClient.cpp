/*
 * Keeps the server's clock, level and day, and turns relative paths into full ones. Server time is
 * derived from a stored base and the host's running clock. The path methods first normalise their
 * input, then choose a directory by runtime.
 */
#include "core/ZQGameClient.h"

#include "core/ZQConstants.h"
#include "core/ZQGlobals.h"
#include "csvtable/ZQCsvExpamplify.h"
#include "host/Time.h"

namespace zq {

template class Singleton<ZQGameClient>;

double ZQGameClient::getRealTime() const { return CS_GetTime(); }

double ZQGameClient::getServerTime() const {
  if (!_fServerTime) return CS_GetDateTime();
  // With a base of 1000 taken at client time 50, a client time of 80 gives 1030.
  return *_fServerTime + CS_GetTime() - _fServerTimeClient;
}

// The stored level is held between 0 and 32767; the rows are fetched again with each call.
void ZQGameClient::setServerLevel(int level) {
  // Features reckon with it.
  _fServerLevel = std::clamp(level, 0, ZQConstants::MaxInt16);
  listExpamplify = ZQCsvExpamplifyManager::Instance().getDataListByServerLevel(level);
}

// Notes the server time at which the day was set; a negative day becomes 0.
void ZQGameClient::setServerDay(int day) {
  _serverDayMsgTime = getServerTime();
  _serverDay = std::max(day, 0);
}

std::string ZQGameClient::getPath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  // Without this check an empty path would yield the bare directory.
  if (path.empty()) return {};
  // On phones a file in the update directory takes precedence over the one in the data directory.
  if (_nRuntime == ZQConstants::OS_Android || _nRuntime == ZQConstants::OS_iOS)
    if (ZQGlobals::fileExist(_strUpdatePath + path)) return _strUpdatePath + path;
  return _strDataPath + path;
}

std::string ZQGameClient::getUpdatePath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  if (path.empty()) return {};
  // Existence isn't checked here, so the result may name a file still to be created.
  const bool phone = _nRuntime == ZQConstants::OS_Android || _nRuntime == ZQConstants::OS_iOS;
  return (phone ? _strUpdatePath : _strDataPath) + path;
}

std::string ZQGameClient::getWritePath(std::string_view relative) const {
  const std::string path = ZQGlobals::standardlizePath(relative);
  if (path.empty()) return {};
  return (_nRuntime == ZQConstants::OS_iOS ? _strWriteablePath : _strDataPath) + path;
}

}  // namespace zq
