// The player's road from the login screen to a role in the world, and back: the store's login, the session
// with the account gateway, reconnects, kicks, and a few services of the session.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "protocol/card_protocol_fwd.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/login_protocol.h"

namespace zq {

class ZQLogin final : public Singleton<ZQLogin> {
 public:
  // One fashion piece of a new role; the emotion has no colour.
  struct FashionDiy {
    int fashionid = 0;
    std::optional<int> colorid;
  };

  // Logs in with a typed account name, without a store.
  static bool isDeveloperClient();

  void loginSDK();
  void loginSDKOnly(int kind);
  void logoutSDK();
  // The store reports that its account is logged out.
  void onLogoutSDK();
  void connectServer() { loginServer(); }
  // With `skipRoleList` the last role enters the world at once.
  void loginServer(bool skipRoleList = false);
  void reqLogin();
  // `diyList` has an entry for each fashion part in turn.
  void reqCreateRole(std::string name, int profession, int sex, const std::vector<FashionDiy>& diyList);
  void reqEnterWorld(std::int64_t roleId);
  void setSdkAccountType(int kind) { iSdkAccountType = kind; }

  bool isEnterWorld() const { return _phase >= Phase::Lost; }
  // The connection may be back, but the role isn't yet.
  bool isReturning() const { return _phase == Phase::Returning; }
  // Leaves the world, if the player is in it, and ends whatever goes on there.
  void relogin();
  // Until the next role asks for its world. What arrives of the last one's finds nobody there.
  bool hasLeftWorld() const { return _phase == Phase::Left; }
  // Until the next login: the old connection stays open for a moment, and an answer may be on its way.
  bool hasQuit() const { return _phase == Phase::Quit || _phase == Phase::Lost; }

  void tryReconnect(bool byKickOff = false);
  void doPingReconnect();
  void quitToLogin();
  // Only drops the connection: the caller changes the screen.
  void quitToLoginEX();
  void quitToRoleChose();

  // A map may run on several lines, each a map and a server of its own.
  void reqLineInfo();
  std::pair<int, int> getLineInfo() const;
  void reqSwitchLine(std::optional<int> mapid, std::optional<int> serverid,
                     std::optional<int> action = std::nullopt, std::optional<int> refmapid = std::nullopt);
  void reqActiveCard(const std::string& code);
  // The store is told which role plays where.
  void setSdkRoleInfo();
  void setSdkCreateRoleInfo(const std::string& name, int profession,
                            std::optional<std::int64_t> newRoleId = std::nullopt);
  void sdkEnterWorld();

  // Called by the network.
  void onConnected();
  void onDisconnect();
  void onConnectFailed();
  // The server doesn't let the player in, or he no longer waits for it. Who was in the world is asked how to
  // go on; at the login screen he can try again at once.
  void onTurnedAway();

  void onVersionAckA2C(const VersionAckA2C& msg);
  void onLoginAckA2C(const LoginAckA2C& msg);
  void onRoleListNtfA2C(const RoleListNtfA2C& msg);
  void onCreateRoleAckA2C(const CreateRoleAckA2C& msg);
  void onEnterWorldAckA2C(const EnterWorldAckA2C& msg);
  void onKickClientNtfA2C(const KickClientNtfA2C& msg);
  void onStageListAckM2C(const StageListAckM2C& msg);
  void onCardActiveAckG2C(const CardActiveAckG2C& msg);
  void onPlataccidNtfA2C(const PlataccidNtfA2C& msg);

  int iAccountID = 0;
  std::vector<RoleSummary> listRole;
  bool hasRoles() const { return !listRole.empty(); }
  std::string strServerName;
  std::string strTestUser = "testUser";
  int iWindowsDummyPlatformID = 0;
  int iSdkAccountType = 0;  // ER4SdkAccountType
  std::string strPlatAccid;
  bool bSkipRoleList = false;
  std::int64_t nLastSelectRoleID = -1;   // that last entered the world, -1 for none
  std::optional<std::string> huawei_ts;  // from the last store login
  std::int64_t roleid = 0;               // created last
  Record msgStageList;                   // the last StageListAckM2C

 private:
  static bool atLoginScreen();
  void reqVersion();
  // For a dungeon that the client runs by itself, which went on while the connection was away.
  void resumeDungeon();
  void enterMap(const RoleData& role);
  void fillWorld(const RoleData& role);
  void doReconnect();
  void doReconnectLater();
  void doReconnectFailed();
  void endReconnect();
  void askForReconnect();
  void callbackReconnectFailed(int answer);
  void callbackPingReconnect(int answer);
  // No watch over the connection, attempt or question outlives the session.
  void endSession();
  // Tells the player that the connection is gone; whatever the answer, the login screen follows.
  void showDisconnect(const char* text);
  // Every window has closed, and only the server's answer leads on.
  void awaitAnswer();
  std::string serverNumber() const;

  std::optional<std::string> _lastSendServername;
  std::optional<double> _startConnectTime;  // until then the login counts as under way
  std::optional<std::int64_t> _role;        // of which this client still knows something
  // From Lost on he is in the world.
  enum class Phase { Entering, Left, Quit, Lost, World, Returning } _phase = Phase::Entering;
  bool _reconnectWork = false, _bReconnectByKickOff = false;
  int _reconnectCount = 0;
  bool _leftStore = false;  // its account was logged out once the login had it
  bool _kicked = false;     // the server has sent the player away
  Timer _reconnectTimer, _disconnectTimer;
};
extern template class Singleton<ZQLogin>;

}  // namespace zq
