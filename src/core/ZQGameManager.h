// The hub between the client's root and the features: the frame in its fixed order, the resets of a new role,
// the hooks of a change of map, the first requests in the world, and what the host reports of the player and
// the store. All of it stands in client/ZQGameManager.cpp and client/HostCallbacks.cpp.
#pragma once

#include <cstdint>
#include <string>

#include "common/PacedCalls.h"
#include "common/Singleton.h"
#include "protocol/other_protocol_fwd.h"
#include "protocol/player_protocol_fwd.h"

namespace zq {

class ZQActor;

class ZQGameManager final : public Singleton<ZQGameManager> {
 public:
  // Start-up steps.
  bool init();
  bool initEnd();

  void update(double delta);
  // Clears what the servers tell whoever enters the world: it runs at each entry, also after a lost
  // connection.
  void resetWhenLogin();
  // Clears what only this client knows of a role: it runs before another one enters, or the same after a
  // logout.
  void forgetRole();
  // The same, and what outlasts an entry into the world but not the role.
  void resetAtRoleList();
  // The features' first requests, paced; `type` is of EEnterWorldType.
  void sendMsgWhileNewEnterWorld(int type);
  // A change of map. At its start the new map is current already, and the old one still known.
  void onMapChangeStart();
  void onMapChangeFinish();
  // A scene begins to load: memory that nothing needs any more is given back.
  void gcDetect();

  // Called by the host.
  void onJoystick();
  void onGameWorldClick(std::int64_t actor, double x, double y, double z);
  void onKeyEvent(int key, bool pressed);
  void onVoiceEvent(int result, const std::string& value1, const std::string& value2);
  void onVoiceVolume(double volume);
  void onApplicationPause(bool paused);
  void onEventFromSdk(const std::string& text);

  void onActorClick(ZQActor& actor);
  void callbackTokenInvalid(int answer);
  void doSdkCommand(int command, const std::string& argument = {});
  void reqServerLevel();
  // The next digit of the debug console's access code.
  void addDebugPassword(int digit);
  void onErrorNtfM2C(const ErrorNtfM2C& msg);
  void onServerlevelNtfG2C(const ServerlevelNtfG2C& msg);

  int nFrameCount = 0;
  double fPausedTime = 0;  // server time of the last pause in the world, 0 for none

 private:
  PacedCalls _listSendMsgFunc{0.5, 0.05};  // the first in the world
  int _nClickGroundEffectID = 0;
};

}  // namespace zq
