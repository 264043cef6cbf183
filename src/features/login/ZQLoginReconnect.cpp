// What happens when the connection is lost, slow or taken away, and the ways back to the login screen and to
// the choice of a role.
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "host/Platform.h"
#include "login/ZQLogin.h"
#include "login/uiwaitingqueue.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uiconnect.h"
#include "ui/uimessagebox.h"
#include "ui/uimessageboxconfirm.h"
#include "ui/uimessageboxcountdown.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr int kReconnectCount = 3;
constexpr double kReconnectTime = 1;
constexpr double kDisconnectTime = 1;
constexpr double kAnswerTime = 30;
constexpr double kCountdown = 5;
constexpr double kBanBoxTime = 10;
}  // namespace

bool ZQLogin::atLoginScreen() { return UIManager::Instance().getUIState() == UIConstants::UISTATE_LOGIN; }

void ZQLogin::showDisconnect(const char* text) {
  uimessageboxcountdown::Instance().showContent(
      gameText("login_disconnect_title"), gameText(text), kCountdown, [this](int) { quitToLogin(); }, true,
      [this, world = isEnterWorld()] { return isEnterWorld() == world; });
}

void ZQLogin::awaitAnswer() {
  _reconnectTimer.once(kAnswerTime, [this] { showDisconnect("login_disconnect"); });
}

void ZQLogin::onDisconnect() {
  // Coming back by itself, this client would throw out the one that took its place.
  if (_kicked && !atLoginScreen()) return showDisconnect("login_kick");
  if (_reconnectWork) return doReconnectLater();
  // The choice of a role may be on its way to the screen.
  if (atLoginScreen() && ZQSceneManager::Instance().bLoadFinished) return;
  if (isEnterWorld()) return tryReconnect();
  showDisconnect("login_disconnect");
}

void ZQLogin::onConnectFailed() {
  printLog("login", "onConnectFailed %s enterworld %s", _reconnectWork ? "true" : "false",
           isEnterWorld() ? "true" : "false");
  if (_reconnectWork) return doReconnectLater();
  if (isEnterWorld()) return showDisconnect("login_disconnect");
  notify("login_connect_failed");
}

void ZQLogin::tryReconnect(bool byKickOff) {
  // A question that outlived its session: the player logs in anew. He may be on his way from there, though,
  // when the servers still had his role.
  if (atLoginScreen() && !isEnterWorld()) return;
  _reconnectCount = 0;
  _reconnectWork = true;
  _bReconnectByKickOff = byKickOff;
  doReconnectLater();
  uiconnect::Instance().SetShow(!uiwaitingqueue::Instance().IsShow());
}

void ZQLogin::doReconnectLater() {
  _reconnectTimer.once(kReconnectTime, [this] {
    // The queue connects again by itself, as often as a full server bears.
    uiwaitingqueue::Instance().IsShow() ? doReconnectLater() : doReconnect();
  });
}

void ZQLogin::doReconnect() {
  if (atLoginScreen() && !isEnterWorld()) return;
  if (_reconnectCount >= kReconnectCount) return doReconnectFailed();
  ++_reconnectCount;
  if (isDeveloperClient()) return loginServer(_bReconnectByKickOff);
  if (CS_GetDeviceInfo(EDeviceInfo::NETSTATE) == "-1") {
    notify("login_nointernet");
    if (_reconnectWork) doReconnectLater();
    return;
  }
  if (CS_IsLoginSDK()) return loginServer(_bReconnectByKickOff);
  quitToLogin();
  uimessagebox::Instance().show(gameText("login_reconnect_sdk_failed"));
}

void ZQLogin::endReconnect() {
  _reconnectWork = false;
  _reconnectCount = 0;
  _reconnectTimer.stop();
}

void ZQLogin::doReconnectFailed() {
  if (atLoginScreen() || !_reconnectWork) return quitToLogin();
  quitToLoginEX();
  uiconnect::Instance().SetShow(false);
  uiwaitingqueue::Instance().SetShow(false);
  askForReconnect();
  // The next message takes its window, and nothing else would lead on.
  _reconnectTimer.repeat(kReconnectTime, [this] {
    if (!uimessagebox::Instance().IsShow()) askForReconnect();
  });
}

void ZQLogin::askForReconnect() {
  uimessagebox::Instance().showMore(
      "", gameText("login_reconnect_count"), gameText("login_reconnect_btn_return"),
      gameText("login_reconnect_btn_again"), [this](int answer) { callbackReconnectFailed(answer); });
}

void ZQLogin::callbackReconnectFailed(int answer) {
  if (answer != UIConstants::Answer_OK) return quitToLogin();
  if (!ZQDrovNetwork::Instance().isConnected()) tryReconnect();
}

void ZQLogin::onTurnedAway() {
  _startConnectTime.reset();
  uiwaitingqueue::Instance().SetShow(false);
  if (!atLoginScreen()) doReconnectFailed();
}

void ZQLogin::doPingReconnect() {
  if (atLoginScreen()) return;
  if (!isEnterWorld()) return showDisconnect("login_disconnect");
  uimessageboxcountdown::Instance().showContent(
      gameText("login_ping_reconnect_title"), gameText("login_ping_reconnect"), kCountdown,
      [this](int answer) { callbackPingReconnect(answer); }, true);
}

void ZQLogin::callbackPingReconnect(int answer) {
  if (answer == UIConstants::Answer_OK &&
      ZQDrovNetwork::Instance().getPing() >= ZQConfig::Instance().nHighPingReconnect)
    doReconnect();
}

void ZQLogin::onKickClientNtfA2C(const KickClientNtfA2C& msg) {
  if (msg.errcode() == EKickReason::EKick_BanLogin)
    return uimessageboxconfirm::Instance().show(gameText("login_kick_banlogin"), kBanBoxTime);
  _kicked = true;
  _startConnectTime.reset();
  // The queue would log in once more.
  uiwaitingqueue::Instance().SetShow(false);
  showDisconnect("login_kick");
}

void ZQLogin::endSession() {
  ZQDrovNetwork::Instance().stopPing();
  ZQDrovNetwork::Instance().setCheckHeartBeat(false);
  _startConnectTime.reset();
  _phase = isEnterWorld() ? Phase::Lost : Phase::Quit;
  endReconnect();
  uimessageboxcountdown::Instance().SetShow(false);
}

void ZQLogin::quitToLogin() {
  relogin();
  endSession();
  // The server gets the time to hear of it.
  _disconnectTimer.once(kDisconnectTime, [] { ZQDrovNetwork::Instance().closeSocket(); });
  if (ZQDrovNetwork::Instance().isConnected()) send(ReselectAccountReqC2G());
  _kicked = false;
  bSkipRoleList = false;
  ZQSceneManager::Instance().enterLoginScene();
  ZQGameManager::Instance().doSdkCommand(ESdkCommand::OnExitServer);
}

void ZQLogin::quitToLoginEX() {
  endSession();
  _disconnectTimer.stop();
  ZQDrovNetwork::Instance().closeSocket();
}

void ZQLogin::quitToRoleChose() {
  // Nobody would send the list of roles: the connection is lost, there was none to begin with, or the player
  // still queues for it.
  if (!ZQDrovNetwork::Instance().isConnected() || uiwaitingqueue::Instance().IsShow()) return quitToLogin();
  relogin();
  send(ReselectRoleReqC2G());
  awaitAnswer();
  ZQDrovNetwork::Instance().stopPing();
  bSkipRoleList = false;
}

}  // namespace zq
