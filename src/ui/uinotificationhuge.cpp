/*
 * Stores a text with its seconds; each refresh draws it and sets the timer that hides it.
 */
#include "ui/uinotificationhuge.h"

namespace zq {

void uinotificationhuge::show(const std::string& text, double seconds) {
  _strText = text;
  _fCloseTime = seconds;
  showOrRedraw();
}

void uinotificationhuge::refresh() {
  _text_notification->SetText(_strText);
  _timer.once(_fCloseTime, [this] { SetShow(false); });
}

}  // namespace zq
