#include "ui/uimessageboxconfirm.h"

#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "ui/UIManager.h"

namespace zq {

void uimessageboxconfirm::show(const std::string& text, std::optional<double> seconds) {
  _strContent = text;
  _fDuration = std::max(0.0, seconds.value_or(0));
  _fStartTime = playTime();
  showOrRedraw([this] { refresh(); });
}

void uimessageboxconfirm::onShow() {
  _updateTimer.repeat(0.5, [this] { update(); });
  refresh();
}

void uimessageboxconfirm::refresh() {
  _text_message->SetText(_strContent);
  _text_ok->SetText(gameText("uimessageboxconfirm_textok"));
  update();
}

void uimessageboxconfirm::update() {
  if (_fDuration <= 0) return;
  const double left = _fDuration - (playTime() - _fStartTime);
  if (left <= 0) return SetShow(false);
  _text_ok->SetText(formatText("%s(%d%s)", gameText("uimessageboxconfirm_textok"),
                               static_cast<int>(roundHalfUp(left)), gameText("TimeStr_Sec")));
}

void uimessageboxconfirm::onbutton_ok(const UIObject&) { UIManager::Instance().onDlgClose(*this); }

}  // namespace zq
