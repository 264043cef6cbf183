// The signs of life: ping, heart-beat, and touches.
#include "common/TimerManager.h"
#include "core/ZQGameClient.h"
#include "host/Network.h"
#include "host/Time.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"

namespace zq {
namespace {
// In milliseconds, as it is added to CS_GetTimeTicks.
constexpr std::int64_t kPingInterval = 10000;
}  // namespace

void ZQDrovNetwork::startPing() {
  // Counts as answered, so that the first ping sets a new start time instead of measuring from an
  // old one.
  _pingRev = true;
  stopPing();
  _pingTimer = TimerManager::Instance().addTimer([this] { pingServer(); }, 1, true);
}

void ZQDrovNetwork::stopPing() {
  // The exchange forgets the timer at once, so a second stop can't name it again.
  TimerManager::Instance().stopTimer(std::exchange(_pingTimer, std::nullopt));
}

void ZQDrovNetwork::pingServer() {
  const std::int64_t now = CS_GetTimeTicks();
  // The timer may fire more often than pings are due: after a ping at 50000 the next goes out past
  // 60000.
  if (now <= _nPingResendTime) return;
  _nPingResendTime = now + kPingInterval;
  // An earlier request still waits: its start stays, so that the measured wait keeps growing.
  if (std::exchange(_pingRev, false)) _nPingStartTime = now;
  send(PingReqC2G());
  if (now - _nPingStartTime > kPingLimit) CS_CheckConnection();
}

void ZQDrovNetwork::onPingAckG2C(const PingAckG2C&) {
  _pingRev = true;
  _nPingtime = CS_GetPingAckTime() - _nPingStartTime;
}

std::int64_t ZQDrovNetwork::getPing() const {
  // While an answer is awaited the ping can only grow: with 80 measured last and 300 waited so
  // far, it is 300.
  return _pingRev ? _nPingtime : std::max(_nPingtime, CS_GetTimeTicks() - _nPingStartTime);
}

void ZQDrovNetwork::onHeartBeatReqA2C(const HeartBeatReqA2C&) {
  _heartBeatTime = playTime();
  send(HeartBeatAckC2A());
}

void ZQDrovNetwork::setCheckHeartBeat(bool on) {
  _checkHeartBeat = on;
  _heartBeatTime = on ? playTime() : 0;
}

void ZQDrovNetwork::setKickOffStartTime() { _fKickOffStartTime = playTime(); }

}  // namespace zq
