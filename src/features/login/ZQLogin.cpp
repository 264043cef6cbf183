/*
 * Takes the player through the store's login, the connection to the chosen server and the messages
 * that lead to a role in the world. Each answer triggers the next step: loginServer connects,
 * onConnected asks for the version, onVersionAckA2C sends the login, and onRoleListNtfA2C either
 * enters the last role or shows the scene for choosing one. _phase records how far he is, and the
 * network reads it to decide which messages still matter. A reconnect takes the same path, only
 * with the phase set to Returning.
 */
#include "login/ZQLogin.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/Random.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "host/Platform.h"
#include "login/ZQServerList.h"
#include "login/ZQUserConfig.h"
#include "login/uicreaterole.h"
#include "login/uicreaterolediy.h"
#include "login/uilogin.h"
#include "login/uiserverlist.h"
#include "login/uiwaitingqueue.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoDefine.h"
#include "network/protocol.enums.h"
#include "ui/notify.h"
#include "ui/uiconnect.h"
#include "ui/uimessagebox.h"
#include "ui/uinotification.h"
#include "world/ZQSceneManager.h"

namespace zq {

template class Singleton<ZQLogin>;

bool ZQLogin::isDeveloperClient() {
  return ZQGameClient::Instance().getRuntime() == ZQConstants::OS_Win || CS_GetPlatformId() == 0;
}

// A developer client needs no store and goes straight to the server. Others need a network first;
// a store login that still stands is used again, and only without one is the store asked.
void ZQLogin::loginSDK() {
  if (isDeveloperClient()) {
    ZQConfig::Instance().bIsDebug = true;
    return loginServer();
  }
  if (CS_GetDeviceInfo(EDeviceInfo::NETSTATE) == "-1") return notify("login_nointernet");
  if (CS_IsLoginSDK()) return loginServer();
  // The players of this store first choose how to log in.
  if (CS_GetPlatformId() == EPlatformType::EPlatformType_YYB) return quitToLogin();
  loginSDKOnly(0);
}

void ZQLogin::loginSDKOnly(int kind) {
  // A new store login makes store logouts count again: while this flag is set, onLogoutSDK ignores
  // them.
  _leftStore = false;
  CS_OnTalkingDataEvent("DrovSdkLoginStart");
  CS_LoginSDK(kind);
}

void ZQLogin::logoutSDK() {
  CS_Logout();
  uilogin::Instance().refresh();
}

void ZQLogin::onLogoutSDK() {
  if (!_leftStore) quitToLogin();
}

void ZQLogin::loginServer(bool skipRoleList) {
  ZQDrovNetwork& network = ZQDrovNetwork::Instance();
  const double now = playTime();
  // A repeated login to the same server before the deadline only tells the player what he is
  // waiting for. Before the first login both optionals are empty: an empty one equals no name and
  // is greater than no time, so the check lets him pass.
  if (strServerName == _lastSendServername && _startConnectTime > now) {
    if (network.eNetworkHandleType == ENetworkHandleType::Connecting) return notify("login_connecting");
    if (atLoginScreen() && network.isConnected()) return notify("login_connected_waitserver");
  }
  // Remembered before the server is looked up, so the typed account is kept even if that server no
  // longer exists.
  ZQUserConfig::Instance().setLastAccountName(strTestUser);
  ZQUserConfig::Instance().setLastWindowsDummyPlatformID(iWindowsDummyPlatformID);

  const ServerData* server = ZQServerList::Instance().getServerData(strServerName);
  if (!server) {
    // Merged into another since the last login, or renamed.
    if (atLoginScreen()) uiserverlist::Instance().SetShow(true);
    return;
  }
  // Only a fresh login clears away the last session and role. Whoever is still in the world is on
  // his way back, and his role must survive the new connection.
  if (atLoginScreen() && !isEnterWorld()) {
    endSession();
    // The last list of roles may be on its way to the screen.
    if (!ZQSceneManager::Instance().bLoadFinished) ZQSceneManager::Instance().enterLoginScene();
    // Whoever enters next finds nothing of the last role, be it the same one.
    if (std::exchange(_role, std::nullopt)) ZQGameManager::Instance().forgetRole();
  }
  // A retry still pending from an earlier attempt would otherwise fire into this one.
  _disconnectTimer.stop();
  _reconnectTimer.stop();
  std::optional<int> port;
  if (const auto& ports = server->listPort; !ports.empty())
    port = ports[ports.size() == 1 ? 0 : randomInt(0, static_cast<int>(ports.size()) - 1)];

  _lastSendServername = strServerName;
  bSkipRoleList = skipRoleList;
  _bReconnectByKickOff = false;
  // With a timeout of 10 seconds, a login begun at 100 counts as under way until 110.
  _startConnectTime = now + ZQConfig::Instance().fConnectTimeOut;
  _kicked = false;
  // isEnterWorld still reads the old phase here: Lost, World and Returning become Returning, the
  // others Entering. While it is Returning, ZQDrovNetwork::isHeard says no even if the connection
  // stands, so changed settings wait.
  _phase = isEnterWorld() ? Phase::Returning : Phase::Entering;
  network.closeSocket();
  network.connectToServer(server->strHost, port);
}

void ZQLogin::onConnected() {
  // The queue connects again and again by itself.
  if (!uiwaitingqueue::Instance().IsShow()) notify("login_connected");
  uiconnect::Instance().SetShow(false);
  // The login itself goes out only once the version has been answered.
  reqVersion();
}

void ZQLogin::reqVersion() { send(VersionReqC2A()); }

void ZQLogin::onVersionAckA2C(const VersionAckA2C& msg) {
  // Windows passes with any version. Elsewhere a different one stops the login here, and away from
  // the login screen the attempt counts as failed.
  if (msg.version() == ZQProtoDefine::GAME_VERSION ||
      ZQGameClient::Instance().getRuntime() == ZQConstants::OS_Win)
    return reqLogin();
  if (!atLoginScreen()) doReconnectFailed();
}

void ZQLogin::reqLogin() {
  LoginReqC2A req;
  // The typed name serves as both account name and id; the else branch takes both from the store.
  if (isDeveloperClient()) {
    req.set_platform(iWindowsDummyPlatformID);
    req.set_subplatform(EPlatformType::EPlatformType_None);
    req.set_runtimeid(EClientOS::EOSType_None);
    req.set_plataccname(strTestUser);
    req.set_plataccid(strTestUser);
    req.set_token("");
  } else {
    const int runtime = ZQGameClient::Instance().getRuntime(), platform = CS_GetPlatformId();
    // Only these two systems have a runtime id to send, so on another one no login goes out.
    if (runtime != ZQConstants::OS_iOS && runtime != ZQConstants::OS_Android) return;
    req.set_platform(platform);
    req.set_subplatform(CS_GetSubPlatformId());
    req.set_runtimeid(runtime == ZQConstants::OS_iOS ? EClientOS::EOSType_iOS : EClientOS::EOSType_Android);
    req.set_plataccname(CS_GetSdkUserId());
    req.set_plataccid(CS_GetSdkUserId());
    req.set_token(CS_GetSdkToken());
    if (platform == EPlatformType::EPlatformType_HUAWEI && huawei_ts) req.set_ts(*huawei_ts);
    req.set_macid(CS_GetDeviceInfo(EDeviceInfo::MAC));
    req.set_idfa(CS_GetDeviceInfo(EDeviceInfo::IDFA));
    req.set_imei(CS_GetDeviceInfo(EDeviceInfo::IMEI));
    req.set_sn(CS_GetDeviceInfo(EDeviceInfo::SN));
  }
  req.set_desc(CS_GetDeviceDesc());
  send(req);
  CS_OnTalkingDataEvent("DrovReqLoginServer");
}

void ZQLogin::onLoginAckA2C(const LoginAckA2C& msg) {
  switch (msg.result()) {
    case EMsgResult::ZQ_MSG_RESULT_SUCCESS:
    case EMsgResult::ZQ_LOGIN_CLIENT_DISCONNECT:
      uiwaitingqueue::Instance().SetShow(false);
      notify("LoginSuccess");
      ZQDrovNetwork::Instance().setCheckHeartBeat(true);
      // This store's login is good for one session, which goes on without it.
      _leftStore = CS_GetPlatformId() == EPlatformType::EPlatformType_Jinli;
      if (_leftStore) CS_Logout();
      return;
    case EMsgResult::ZQ_LOGIN_ONLINE_MAX:
      // The way back has led this far: whoever is let in and loses it has all attempts again.
      _reconnectCount = 0;
      // No heart beats for those who wait.
      ZQDrovNetwork::Instance().setCheckHeartBeat(false);
      if (!uiwaitingqueue::Instance().IsShow()) uiwaitingqueue::Instance().show(msg.queuenum());
      return;
    case EMsgResult::ZQ_LOGIN_PLAT_FAILED:
    case EMsgResult::ZQ_LOGIN_PLAT_AUTH_ERROR:
      notify("PlatfromFailed");
      CS_Logout();
      // At the login screen he can simply try again. From elsewhere he is taken there first and
      // told why in a box.
      if (atLoginScreen()) return onTurnedAway();
      quitToLogin();
      return uimessagebox::Instance().show(gameText("login_reconnect_sdk_failed"));
  }
  print("onLoginAckA2C " + std::to_string(msg.result()));
  uinotification::Instance().addText(ZQCommon::getMsgResultText(msg.result()));
  // Results without a case of their own end here: the player sees the text for the code, and the
  // attempt counts as failed.
  doReconnectFailed();
}

void ZQLogin::onRoleListNtfA2C(const RoleListNtfA2C& msg) {
  if (msg.result() != EMsgResult::ZQ_MSG_RESULT_SUCCESS) {
    uinotification::Instance().addText(msg.result() == EMsgResult::ZQ_MSG_RESULT_ACCOUNT_FORBID_LOGIN
                                           ? gameText("RoleListError_ForbidLogin")
                                           : gameText("RoleListError") + std::to_string(msg.result()));
    return onTurnedAway();
  }

  // The list is the answer that the reconnect was waiting for, so no further attempt may start.
  _reconnectTimer.stop();
  iAccountID = msg.accountid();
  listRole.assign(msg.rolelist().begin(), msg.rolelist().end());
  relogin();
  ZQGameManager::Instance().resetAtRoleList();
  ZQDrovNetwork::Instance().setCheckHeartBeat(true);
  ZQDrovNetwork::Instance().startPing();
  const bool listed = std::any_of(listRole.begin(), listRole.end(), [this](const RoleSummary& role) {
    return role.roleid().value() == nLastSelectRoleID;
  });
  // If the last role was 42 and the list still has 42, it enters at once. If it is gone, or
  // loginServer wasn't told to skip the list, the memory goes back to -1 and the player chooses.
  if (bSkipRoleList && nLastSelectRoleID > 0 && listed) {
    awaitAnswer();
    return reqEnterWorld(nLastSelectRoleID);
  }
  nLastSelectRoleID = -1;
  ZQSceneManager::Instance().enterCreateScene();
}

// Account ids stay out of the log.
void ZQLogin::onPlataccidNtfA2C(const PlataccidNtfA2C& msg) {
  strPlatAccid = msg.plataccid();
  iSdkAccountType = msg.thirdtype();
  if (msg.has_thirdtype()) print("onPlataccidNtfA2C thirdtypecountType " + std::to_string(iSdkAccountType));
  ZQActorMain::Instance().bGotPlataccid = true;
  ZQGameManager::Instance().doSdkCommand(ESdkCommand::SetUserID, strPlatAccid);
}

void ZQLogin::reqCreateRole(std::string name, int profession, int sex,
                            const std::vector<FashionDiy>& diyList) {
  // Trimmed before the checks, so a name of blanks alone counts as empty and blanks at the ends
  // don't use up the length.
  name = trim(name);
  if (isNullorEmpty(name)) return notify("CreateRole_NameCanntEmpty");
  // Counts characters and not bytes: three Chinese characters are 3 here, though they take 9 bytes
  // in UTF-8.
  if (utf8len(name) > ZQConstants::MaxNameLength) return notify("CreateRole_NameTooLong");
  // Under another name it would be a second role.
  if (ZQDrovNetwork::Instance().awaitsAnswer<CreateRoleReqC2A>()) return notify("login_connected_waitserver");
  CreateRoleReqC2A req;
  ClientCreateInfo info = req.mutable_createinfo();
  info.set_accountid(iAccountID);
  info.set_name(name);
  info.set_profession(profession);
  info.set_sex(sex);
  for (const FashionDiy& piece : diyList) {
    ClientFashionDiy diy = req.add_fashioninfo();
    diy.set_diyid(piece.fashionid);
    if (piece.colorid) diy.set_diycolor(*piece.colorid);
  }
  send(req);
}

void ZQLogin::onCreateRoleAckA2C(const CreateRoleAckA2C& msg) {
  if (msg.result() == EMsgResult::ZQ_MSG_RESULT_FAIL) return notify("CreateRoleFail");
  if (msg.result() != EMsgResult::ZQ_MSG_RESULT_SUCCESS)
    return uinotification::Instance().addText(ZQCommon::getMsgResultText(msg.result()));

  notify("CreateRoleSuccess");
  roleid = msg.roleid().value();
  // The new role enters directly, without another role list in between.
  reqEnterWorld(roleid);
  awaitAnswer();
  // Closed and cleared only after success: a refusal has returned above and leaves the player's
  // choices for another try.
  uicreaterole::Instance().SetShow(false);
  uicreaterolediy::Instance().SetShow(false);
  uicreaterolediy::Instance().clear();
  const ClientCreateInfo info = msg.createinfo();
  // Only this platform gets the id of the new role and the OnCreateRole command; for the others
  // newRoleId stays empty.
  if (CS_GetPlatformId() != EPlatformType::EPlatformType_Velmara)
    return setSdkCreateRoleInfo(info.name(), info.profession());
  setSdkCreateRoleInfo(info.name(), info.profession(), roleid);
  ZQGameManager::Instance().doSdkCommand(ESdkCommand::OnCreateRole);
}

void ZQLogin::reqEnterWorld(std::int64_t roleId) {
  // Ends Phase::Left before the request goes out. As long as that phase lasts,
  // ZQDrovNetwork::isWanted accepts only messages of the session, so those of the new world would
  // not be wanted.
  _phase = Phase::Entering;
  EnterWorldReqC2A req;
  req.set_roleid(Int64(roleId));
  send(req);
}

}  // namespace zq
