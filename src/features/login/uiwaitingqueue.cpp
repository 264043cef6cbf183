/*
 * Counts an estimated queue down on a timer and sends the login again at intervals that depend on
 * the place. show() sets the place and starts or redraws the dialog; onUpdate() then lowers it,
 * redraws the numbers and runs the send countdown.
 */
#include "login/uiwaitingqueue.h"

#include "core/Random.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "login/ZQLogin.h"
#include "network/ZQDrovNetwork.h"
#include "ui/uimessageboxconfirm.h"

namespace zq {

void uiwaitingqueue::show(double number) {
  queuenum = number;
  showOrRedraw([this] { refresh(); });
}

void uiwaitingqueue::onShow() {
  _updateTimer.repeat(ZQConfig::Instance().fLoginUpdateInterval, [this] { onUpdate(); });
  refresh();
}

void uiwaitingqueue::refresh() {
  if (!IsShow()) return;
  _text_servername->SetPureText(ZQLogin::Instance().strServerName);
  _text_watingnumber->SetPureText(numberText(std::ceil(queuenum)));
  _text_time->SetPureText(ZQCommon::getTimeShortStr(queuenum * ZQConfig::Instance().fLoginSecondPerQueue));
  _fSendDuration = getNextSendInterval();
}

double uiwaitingqueue::getNextSendInterval() const {
  const ZQConfig& config = ZQConfig::Instance();
  const double factor = config.fLoginSendDynamicFactor;
  // A factor of 0 would divide by zero, so it falls back to the shortest interval. With a factor
  // of 10 and limits of 5 and 20, place 100 waits 10 seconds and place 300 is held at 20.
  const double interval = factor > 0 ? queuenum / factor : 0;
  return std::min(std::max(interval, config.fLoginSendInterval), config.fLoginSendIntervalMax);
}

void uiwaitingqueue::onbutton_cancel(const UIObject&) { ZQLogin::Instance().onTurnedAway(); }

void uiwaitingqueue::onUpdate() {
  if (!IsShow()) return;
  // Who waits to get back into the world isn't idle.
  ZQDrovNetwork::Instance().setKickOffStartTime();
  const ZQConfig& config = ZQConfig::Instance();
  // A random rate makes the countdown look uneven. With limits of 1 and 3, a draw of 50 gives 0.5
  // * 2 + 1 = 2.
  const double rate =
      randomInt(1, 100) / 100.0 * (config.fLoginSecondPerQueueMax - config.fLoginSecondPerQueueMin) +
      config.fLoginSecondPerQueueMin;
  queuenum -= config.fLoginUpdateInterval * rate;
  // The estimate has run out before the server let the player in: the wait ends as it does on
  // cancel, but with a message.
  if (queuenum < 0) {
    queuenum = 0;
    ZQLogin::Instance().onTurnedAway();
    return uimessageboxconfirm::Instance().show(gameText("uiwaitingqueue_failed"));
  }
  _text_watingnumber->SetPureText(numberText(std::ceil(queuenum)));
  _text_time->SetPureText(ZQCommon::getTimeStr(queuenum * config.fLoginSecondPerQueue));

  _fSendDuration -= config.fLoginUpdateInterval;
  if (_fSendDuration >= 0) return;
  // Added and not assigned, so the overshoot counts: -0.5 and an interval of 10 leave 9.5.
  _fSendDuration += getNextSendInterval();
  if (ZQDrovNetwork::Instance().isConnected())
    ZQLogin::Instance().reqLogin();
  else
    ZQLogin::Instance().loginServer();
}

}  // namespace zq
