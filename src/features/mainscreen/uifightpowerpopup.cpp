/*
 * Shows a gain in fight power as a number that climbs from the old total to the new one, then
 * hides itself. show stores the totals and the speed, and a repeating timer drives update, which
 * counts by elapsed time and not by ticks.
 */
#include "mainscreen/uifightpowerpopup.h"

#include "common/Format.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"

namespace zq {
namespace {

constexpr char kRise[] = "fx_ui_up_go";
constexpr double kUpdateInterval = 0.01;
// Seconds since the pop-up came.
constexpr double kCountStart = 0.6, kCountEnd = 1, kLatestClose = 2.5;

}  // namespace

void uifightpowerpopup::show(int before, int now) {
  if (now <= before) return;
  _fStartTime = playTime();
  _iOldFightPower = before;
  _iNewFightPower = now;
  _fUpdateSpeed = static_cast<double>(_iNewFightPower - _iOldFightPower) / kCountEnd;
  showOrRedraw();
}

void uifightpowerpopup::refresh() {
  _animation_offset->StopAnimation(kRise, true);
  _animation_offset->PlayAnimation(kRise, 1);
  _updateTimer.repeat(kUpdateInterval, [this] { update(); });
  _text_value->SetPureText(std::to_string(_iOldFightPower));
  _text_value_lz->SetPureText(std::to_string(_iNewFightPower - _iOldFightPower));
}

void uifightpowerpopup::update() {
  const double elapsed = playTime() - _fStartTime;
  if (elapsed < kCountStart) return;
  if (elapsed > kLatestClose || _fUpdateSpeed <= 0 || !_animation_offset->IsPlayingAnimation(kRise))
    return SetShow(false);
  // Time runs from the start of the pop-up, not from kCountStart: going from 100 to 200, the first
  // count at 0.6 seconds shows 160, and 200 is reached at 1.
  const auto risen = static_cast<std::int64_t>(roundHalfUp(elapsed * _fUpdateSpeed));
  _text_value->SetPureText(std::to_string(std::min(_iOldFightPower + risen, _iNewFightPower)));
}

void uifightpowerpopup::onHide() {
  _updateTimer.stop();
  _iOldFightPower = _iNewFightPower = 0;
  _fUpdateSpeed = 0;
}

}  // namespace zq
