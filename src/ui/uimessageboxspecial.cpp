/*
 * Puts a question against the clock: onShow() starts the countdown, and each tick rebuilds the
 * message from the unchanged _content. Both buttons and the end of the time go through answer().
 */
#include "ui/uimessageboxspecial.h"

#include "common/Format.h"
#include "ui/ui.enums.h"

namespace zq {

void uimessageboxspecial::show(const std::string& text, std::function<void(int)> callback, double seconds) {
  _content = text;
  _funcCallback = std::move(callback);
  _seconds = seconds;
  showOrRedraw();
}

void uimessageboxspecial::onShow() {
  // The cast cuts fractions off, so 4.9 seconds left read "(4s)".
  _countdown.start(
      _seconds,
      [this](double left) { _text_message->SetText(_content + formatText("(%ds)", static_cast<int>(left))); },
      [this] { answer(UIConstants::Answer_Cancel); });
}

void uimessageboxspecial::answer(int result) {
  SetShow(false);
  // Emptied first, so that a callback which calls show() keeps the new one it has stored.
  if (const auto callback = std::exchange(_funcCallback, nullptr)) callback(result);
}

void uimessageboxspecial::onbutton_ok(const UIObject&) { answer(UIConstants::Answer_OK); }
void uimessageboxspecial::onbutton_cancel(const UIObject&) { answer(UIConstants::Answer_Cancel); }

}  // namespace zq
