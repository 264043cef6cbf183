/*
 * Draws a text and, if wanted, the seconds left until a stored closing time. A timer refreshes the
 * count each second; at the end it stops, but the notice stays.
 */
#include "ui/uinotificationboard.h"

#include "common/Format.h"
#include "core/ZQGameClient.h"

namespace zq {

void uinotificationboard::show(const std::string& text, std::optional<double> seconds) {
  _text = text;
  if (seconds) {
    _bShowCountDown = *seconds != 1;
    // A point in time, not a length, so a redraw in between doesn't start the countdown again.
    _fCloseTime = playTime() + *seconds;
  }
  showOrRedraw();
}

void uinotificationboard::refresh() {
  _text_notification->SetText(_text);
  _group_count->SetActive(_bShowCountDown);
  _updateTimer.stop();
  if (!_bShowCountDown) return;
  _updateTimer.repeat(1, [this] { update(); });
  update();
}

void uinotificationboard::update() {
  const double left = _fCloseTime - playTime();
  _text_count->SetPureText(numberText(std::ceil(std::max(0.0, left))));
  if (left < 0) _updateTimer.stop();
}

void uinotificationboard::onMapChangeStart() {
  // Otherwise the next notice without seconds would take up the old countdown.
  _bShowCountDown = false;
  SetShow(false);
}

}  // namespace zq
