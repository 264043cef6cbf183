// What becomes of the player's session when the connection changes, falls silent or isn't used.
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "login/ZQLogin.h"
#include "login/uikickoff.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoDefine.h"
#include "network/ZQProtoHandler.h"
#include "ui/uinotification.h"

namespace zq {
namespace {
constexpr double kHeartBeatLimit = ZQProtoDefine::KeepAliveInterval * ZQProtoDefine::KeepAliveCount * 1.5;
constexpr double kCloseReportTime = 1;
}  // namespace

void ZQDrovNetwork::processHandle(int state) {
  print("ZQDrovNetwork.processHandle " + std::to_string(state));
  // Only what stood can be lost, and only an attempt can fail, whichever a host calls it: all else is the end
  // of a socket that the logic has closed, which nobody waits for.
  const bool attempt = eNetworkHandleType == ENetworkHandleType::Connecting;
  if (state == ENetworkHandleType::Disconnect) {
    const auto closed = std::exchange(_closeTime, std::nullopt);
    const bool justClosed = closed && playTime() - *closed < kCloseReportTime;
    if (attempt && !justClosed) state = ENetworkHandleType::ConnectFail;
  }
  if (state == ENetworkHandleType::Disconnect && !isConnected()) return;
  if (state == ENetworkHandleType::ConnectFail && !attempt) return;
  eNetworkHandleType = state;
  forgetRequests();
  if (state == ENetworkHandleType::Connected) return ZQLogin::Instance().onConnected();
  if (state == ENetworkHandleType::ConnectFail) return ZQLogin::Instance().onConnectFailed();
  if (state != ENetworkHandleType::Disconnect) return;
  stopPing();
  ZQLogin::Instance().onDisconnect();
}

bool ZQDrovNetwork::isHeard() const { return isConnected() && !ZQLogin::Instance().isReturning(); }

bool ZQDrovNetwork::isWanted(int typeId) const {
  const ZQLogin& login = ZQLogin::Instance();
  return !login.hasQuit() && (!login.hasLeftWorld() || ZQProtoHandler::Instance().isOfSession(typeId));
}

void ZQDrovNetwork::update() {
  const double now = playTime();
  // Nobody is heard without a connection, which a player may be in no hurry to make again, or by a phone that
  // sleeps during a call. Nor can it be touched.
  const bool slept = ZQGameClient::Instance().getDeltaTime() > ZQProtoDefine::KeepAliveInterval;
  if (slept) setKickOffStartTime();
  if (!isConnected() || slept) _heartBeatTime = now;
  if (_checkHeartBeat && now - _heartBeatTime > kHeartBeatLimit &&
      ZQGameClient::Instance().getRuntime() != ZQConstants::OS_Win) {
    setCheckHeartBeat(false);
    uinotification::Instance().addText(gameText("login_kick"));
    ZQLogin::Instance().quitToLogin();
  }
  if (_fKickOffStartTime > 0 && isConnected() &&
      now - _fKickOffStartTime >= ZQConfig::Instance().fKickOffDuration && ZQLogin::Instance().isEnterWorld())
    uikickoff::Instance().SetShow(true);
}

}  // namespace zq
