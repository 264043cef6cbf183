/*
 * Shows an icon, a message and a price, and runs the caller's callback if the player agrees.
 */
#include "trade/uimallconfirm.h"

namespace zq {

void uimallconfirm::show(const std::string& icon, const std::string& message, std::int64_t price,
                         std::function<void()> onOK) {
  SetShow(true);
  _onOK = std::move(onOK);
  _image_icon->SetUIImage(icon);
  _text_message->SetText(message);
  _text_price->SetPureText(std::to_string(price));
}

void uimallconfirm::onbutton_ok(const UIObject&) {
  // Taken out before hiding, because onHide clears _onOK.
  const auto onOK = std::exchange(_onOK, nullptr);
  SetShow(false);
  if (onOK) onOK();
}

}  // namespace zq
