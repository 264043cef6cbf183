/*
 * Shows a message with two buttons and a short countdown, then hides itself. Either button sends
 * its number, 1 for ok and 2 for cancel, through ZQTask and closes the dialog; when the time runs
 * out it is hidden without a number being sent.
 */
#include "task/uimessageboxfaction.h"

#include "common/Format.h"
#include "common/Text.h"
#include "task/ZQTask.h"
#include "ui/UIManager.h"

namespace zq {
namespace {
constexpr int kOpenSeconds = 5;
}

void uimessageboxfaction::show(const std::string& text) {
  _strContent = text;
  showOrRedraw();
}

void uimessageboxfaction::onShow() {
  _text_message->SetText(_strContent);
  const auto draw = [this](double left) {
    const int seconds = static_cast<int>(roundHalfUp(left));
    _text_canceltime->SetText(formatText("(%ds)", seconds));
    // Rounding ends the wait a little early: 0.4 seconds left already counts as 0.
    if (seconds == 0) SetShow(false);
  };
  _countdown.start(kOpenSeconds, draw, nullptr, 0.5);
  _text_canceltime->SetText(std::to_string(kOpenSeconds));
}

void uimessageboxfaction::choose(int button) {
  ZQTask::Instance().reqSelectUIButton(button);
  UIManager::Instance().onDlgClose(*this);
}

void uimessageboxfaction::onbutton_ok(const UIObject&) { choose(1); }
void uimessageboxfaction::onbutton_cancel(const UIObject&) { choose(2); }

}  // namespace zq
