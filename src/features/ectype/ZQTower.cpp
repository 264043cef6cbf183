/*
 * Holds the client's side of the tower climb. Requests go out through send, and the server's
 * answers pass their floors through setFloors and their buffs through setBuffs before a dialog is
 * redrawn from them. A lost floor opens its dialog only after a delay, on a timer that a move to
 * another map stops.
 */
#include "ectype/ZQTower.h"

#include <algorithm>

#include "common/Log.h"
#include "ectype/uitower.h"
#include "ectype/uitowerfailed.h"
#include "ectype/uitowerpassed.h"
#include "login/ZQLogin.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/tower_protocol.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kDelayAfterDeath = 5, kDelayAfterTimeOut = 3;
// The dialogs count on from a floor.
constexpr int kMostFloors = 1'000'000;

}  // namespace

void ZQTower::reset() {
  setFloors(0, 0);
  _bIsTodayfirst = false;
  _listBuff.clear();
  _nSelBuff = 0;
}

// Who comes back after a lost connection is still on the floor that he has lost.
void ZQTower::onMapChangeStart() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  if (scene.getMapID() != scene.getOldMapID()) _failureDelay.stop();
}

// Both numbers are held between 0 and kMostFloors whatever the server sends: -3 becomes 0, and
// 2,000,000 becomes 1,000,000, so a dialog can add to a floor without overflowing an int.
void ZQTower::setFloors(int current, int highest) {
  nCurFloor = std::clamp(current, 0, kMostFloors);
  nHighestFloor = std::clamp(highest, 0, kMostFloors);
}

// With |= a send that returns false can't erase an earlier request that still waits for its
// answer.
void ZQTower::reqChallengeNextFloor() { _hasAskedForNextFloor |= send(ChallengeNextFloorReqC2G()); }
void ZQTower::reqTowerBuff() { send(TowerBuffReqC2G()); }
void ZQTower::reqTowerOpenUI() { send(TowerOpenUINtfC2G()); }

void ZQTower::reqTowerBuffSelect(int buff) {
  TowerBuffSelectReqC2G req;
  req.set_buffid(buff);
  send(req);
}

void ZQTower::reqSweepTower() {
  print("reqSweepTower");
  send(SweepTowerReqC2G());
}

void ZQTower::onSendTowerInfoNtfG2C(const SendTowerInfoNtfG2C& msg) {
  // Taken even from a message without tower data; the floors and the dialog change only when there
  // is some.
  _bIsTodayfirst = msg.istodayfirst() == 1;
  if (!msg.has_towerdata()) return;
  setFloors(msg.towerdata().curfloor(), msg.towerdata().maxfloor());
  uitower::Instance().refresh();
}

void ZQTower::onChallengeNextFloorAckG2C(const ChallengeNextFloorAckG2C& msg) {
  // Success leaves the flag set, since the request counts as pending until the floor's result
  // arrives. Only a refusal clears it here.
  if (msg.result() == ETowerOperateResult::eTowerOperate_Success) return;
  _hasAskedForNextFloor = false;
  addResultMessage(msg.result());
}

void ZQTower::onSendChallengeResultAckG2C(const SendChallengeResultAckG2C& msg) {
  print(formatText("onSendChallengeResultAckG2C %d", msg.result()));
  // Flag and floors are brought up to date before the switch, so a dialog opened from it reads the
  // new values.
  _hasAskedForNextFloor = false;
  setFloors(msg.curfloor(), msg.maxfloor());
  switch (msg.result()) {
    case ETowerOperateResult::eTowerOperate_Success:
      return uitowerpassed::Instance().showOrRedraw();
    case ETowerOperateResult::eTowerOperate_FailedByOutOfTime:
      _failureDelay.once(kDelayAfterTimeOut, delayShowFailure);
      return notify("uitower_outoftime");
    case ETowerOperateResult::eTowerOperate_FailedByDead:
      // No return here: a death goes on to the message named after its code, while a time-out has
      // a text of its own.
      _failureDelay.once(kDelayAfterDeath, delayShowFailure);
  }
  addResultMessage(msg.result());
}

void ZQTower::delayShowFailure() {
  // The delay may outlast the stay in the world, so this is checked when the timer fires, not when
  // it starts.
  if (ZQLogin::Instance().isEnterWorld()) uitowerfailed::Instance().SetShow(true);
}

void ZQTower::addResultMessage(int code) {
  // A code that the enum has no name for shows nothing.
  if (const auto name = ETowerOperateResult::members().name(code)) notify(*name);
}

template <class Answer>
void ZQTower::setBuffs(const Answer& msg) {
  const auto offered = msg.buff();
  _listBuff.assign(offered.begin(), offered.end());
  _nSelBuff = msg.selbuff();
  uitower::Instance().refreshBuffadd();
}

void ZQTower::onTowerBuffAckG2C(const TowerBuffAckG2C& msg) { setBuffs(msg); }

void ZQTower::onTowerBuffSelectAckG2C(const TowerBuffSelectAckG2C& msg) {
  if (msg.result() != ETowerOperateResult::eTowerOperate_Success) return addResultMessage(msg.result());
  setBuffs(msg);
}

void ZQTower::onSweepTowerAckG2C(const SweepTowerAckG2C& msg) {
  print(formatText("onSweepTowerAckG2C %d", msg.floor()));
  // A sweep tells only the current floor, so the highest is handed back unchanged.
  setFloors(msg.floor(), nHighestFloor);
  uitower::Instance().onMsgSweepTower(msg);
}

}  // namespace zq
