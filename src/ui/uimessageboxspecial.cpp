#include "ui/uimessageboxspecial.h"

#include "common/Format.h"
#include "core/ZQGameClient.h"
#include "ui/ui.enums.h"

namespace zq {

void uimessageboxspecial::show(const std::string& text, std::function<void(int)> callback, double seconds) {
  _content = text;
  _funcCallback = std::move(callback);
  _closeTime = playTime() + seconds;
  showOrRedraw([this] { update(); });
}

void uimessageboxspecial::onShow() {
  _updateTimer.repeat(1, [this] { update(); });
  update();
}

void uimessageboxspecial::update() {
  const double left = _closeTime - playTime();
  if (left < 0) return answer(UIConstants::Answer_Cancel);
  _text_message->SetText(_content + formatText("(%ds)", static_cast<int>(left)));
}

void uimessageboxspecial::answer(int result) {
  SetShow(false);
  if (const auto callback = std::exchange(_funcCallback, nullptr)) callback(result);
}

void uimessageboxspecial::onbutton_ok(const UIObject&) { answer(UIConstants::Answer_OK); }
void uimessageboxspecial::onbutton_cancel(const UIObject&) { answer(UIConstants::Answer_Cancel); }

}  // namespace zq
