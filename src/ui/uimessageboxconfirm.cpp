/*
 * Shows a notice and, if it has seconds, counts them down in the label of the OK button. The end
 * of the countdown hides the box directly, while a tap on OK goes through UIManager.
 */
#include "ui/uimessageboxconfirm.h"

#include "common/Text.h"
#include "core/ZQGameString.h"
#include "ui/UIManager.h"

namespace zq {

void uimessageboxconfirm::show(const std::string& text, std::optional<double> seconds) {
  _strContent = text;
  _fDuration = seconds.value_or(0);
  showOrRedraw();
}

void uimessageboxconfirm::onShow() {
  const std::string ok = gameText("uimessageboxconfirm_textok");
  _text_message->SetText(_strContent);
  _text_ok->SetText(ok);
  // Stopped before the early return, or a notice without seconds would be closed by the last one's
  // countdown.
  _countdown.stop();
  if (_fDuration <= 0) return;
  // The label is captured by copy, because draw is still used after onShow() has returned.
  const auto draw = [this, ok](double left) {
    _text_ok->SetText(
        formatText("%s(%d%s)", ok, static_cast<int>(roundHalfUp(left)), gameText("TimeStr_Sec")));
  };
  _countdown.start(
      _fDuration, draw, [this] { SetShow(false); }, 0.5);
}

void uimessageboxconfirm::onbutton_ok(const UIObject&) { UIManager::Instance().onDlgClose(*this); }

}  // namespace zq
