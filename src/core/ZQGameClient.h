// The root of the client: its entry points for the host, the start-up steps, the clocks and the paths. The
// entry points, and what asks the features, stand in client/ZQGameClientLifeCycle.cpp.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/Singleton.h"

namespace zq {

struct ZQCsvExpamplify;
class SystemTimeDetail;

class ZQGameClient final : public Singleton<ZQGameClient> {
 public:
  // Called by the host: once at launch, once a frame with the absolute time in seconds, and at quit. The
  // directories end in a separator.
  bool init(int runtime, const std::string& writeablePath, const std::string& dataPath,
            const std::string& updatePath);
  void update(double time);
  void onAppQuit();

  // Seconds: of the frame, between the last two frames, and of the host's real clock.
  double getTime() const { return _fTime; }
  double getDeltaTime() const { return _fDeltaTime; }
  double getRealTime() const;
  // The server's wall clock, as a date in the device's time zone.
  double getServerTime() const;
  void setServerTime(const SystemTimeDetail& time);

  int getServerLevel() const { return _fServerLevel; }
  void setServerLevel(int level);
  int getServerDay() const { return _serverDay; }
  void setServerDay(int day);
  double getServerDayMsgTime() const { return _serverDayMsgTime; }
  double getLastLoginTime() const { return _fLastLoginTime; }
  void setLastLoginTime(double seconds) { _fLastLoginTime = seconds; }

  // Where a shipped file is read, a downloaded one is kept, and one of ours is written. Empty for an empty
  // path.
  std::string getPath(std::string_view relative) const;
  std::string getUpdatePath(std::string_view relative) const;
  std::string getWritePath(std::string_view relative) const;

  int getRuntime() const { return _nRuntime; }
  // Without a server: the whole client runs offline, or a client-run dungeon is on.
  bool isSingleMode() const;
  // Recharge, lottery, VIP and gift-code controls are hidden while this is set.
  bool getPaidHidden() const { return _bPaidHidden; }
  void setPaidHidden(bool hidden) { _bPaidHidden = hidden; }
  // From 0 to 1 over the start-up steps.
  double getLoadingProgress() const;

  // The rows of the current server level.
  std::vector<const ZQCsvExpamplify*> listExpamplify;

 private:
  struct Step {
    const char* name;
    // True when the step has finished, false to be called again on the next tick.
    bool (*run)();
  };
  static const std::vector<Step>& steps();
  void delayStart();
  void delayInit();

  int _nRuntime = 1;
  std::string _strDataPath, _strWriteablePath, _strUpdatePath;
  std::size_t _nInitIndex = 0;  // counts from 1 once start-up runs
  double _fTime = 0, _fDeltaTime = 0;
  std::optional<double> _fServerTime;
  double _fServerTimeClient = 0;
  int _fServerLevel = 0, _serverDay = 0;
  double _serverDayMsgTime = 0, _fLastLoginTime = 0;
  bool _bPaidHidden = false;
};
extern template class Singleton<ZQGameClient>;

// The clocks, in seconds: of play, which stands still within a frame; of the device; and the servers' date.
// All go on while the phone sleeps.
inline double playTime() { return ZQGameClient::Instance().getTime(); }
inline double realTime() { return ZQGameClient::Instance().getRealTime(); }
inline double serverTime() { return ZQGameClient::Instance().getServerTime(); }

inline bool isSingleMode() { return ZQGameClient::Instance().isSingleMode(); }

}  // namespace zq
