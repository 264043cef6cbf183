#include "task/uimessageboxfaction.h"

#include "common/Format.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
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

void uimessageboxfaction::refresh() {
  _updateTimer.repeat(0.5, [this] { update(); });
  _fStartTime = playTime();
  _text_canceltime->SetText(std::to_string(kOpenSeconds));
  _text_message->SetText(_strContent);
}

void uimessageboxfaction::update() {
  const double passed = playTime() - _fStartTime;
  const int left = static_cast<int>(roundHalfUp(std::max(0.0, kOpenSeconds - passed)));
  _text_canceltime->SetText(formatText("(%ds)", left));
  if (left == 0) SetShow(false);
}

void uimessageboxfaction::choose(int button) {
  ZQTask::Instance().reqSelectUIButton(button);
  UIManager::Instance().onDlgClose(*this);
}

void uimessageboxfaction::onbutton_ok(const UIObject&) { choose(1); }
void uimessageboxfaction::onbutton_cancel(const UIObject&) { choose(2); }

}  // namespace zq
