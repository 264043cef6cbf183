/*
 * Shows how long until the league can be called again, in the form that ZQLeague::bMusterUIBig
 * names. updateTime() serves both as the first drawing and as the timer's tick, and stops the
 * timer itself once there is nothing more to count.
 */
#include "league/uileaguecall.h"

#include <cmath>

#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "league/ZQLeague.h"

namespace zq {
namespace {

constexpr double kInterval = 0.5, kStripTime = 3;

}  // namespace

void uileaguecall::onShow() {
  _iStartTime.reset();
  refresh();
}

void uileaguecall::refresh() {
  if (!IsShow()) return;
  const bool big = ZQLeague::Instance().bMusterUIBig;
  _group_initial->SetActive(big);
  _group_common->SetActive(!big);
  if (big) startTimer();
  updateTime();
}

void uileaguecall::startTimer() {
  _timer.repeat(kInterval, [this] { updateTime(); });
}

void uileaguecall::updateTime() {
  const double left = ZQLeague::Instance().getMusterCD();
  // Rounded up, so that 0.4 seconds still read as 1 and the ready text waits for the true end.
  const std::string text = left > 0 ? ZQCommon::getTimeStr(std::ceil(left)) : gameText("uileaguecall_ready");
  if (ZQLeague::Instance().bMusterUIBig) {
    _text_time->SetPureText(text);
    if (left <= 0) _timer.stop();
    return;
  }
  _text_time_common->SetPureText(text);
  // The small form's cool-down stays for kStripTime after the press. Later, or without a press,
  // the lines below hide it.
  if (_iStartTime && playTime() - *_iStartTime <= kStripTime) return;
  _iStartTime.reset();
  _timer.stop();
  _group_cd_common->SetActive(false);
}

void uileaguecall::onbutton_call(const UIObject&) { ZQLeague::Instance().reqMusterOther(); }

void uileaguecall::onbutton_reduce(const UIObject&) {
  _iStartTime.reset();
  // Set here as well as requested, so that refresh() draws the small form at once.
  ZQLeague::Instance().bMusterUIBig = false;
  ZQLeague::Instance().reqSetMusterUISmall();
  refresh();
}

void uileaguecall::onbutton_call_common(const UIObject&) {
  if (ZQLeague::Instance().getMusterCD() <= 0) return ZQLeague::Instance().reqMusterOther();
  // Further presses do not prolong the display.
  if (!_iStartTime) {
    _iStartTime = playTime();
    startTimer();
  }
  _group_cd_common->SetActive(true);
  updateTime();
}

}  // namespace zq
