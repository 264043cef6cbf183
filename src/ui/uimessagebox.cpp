/*
 * Stores a question in showMore(), which show() calls with default button texts, and draws it in
 * onShow(). A tap or the end of a countdown leads to answer(), which hides the box and then
 * reports to the caller.
 */
#include "ui/uimessagebox.h"

#include "common/Text.h"
#include "core/ZQGameString.h"
#include "ui/ui.enums.h"

namespace zq {

void uimessagebox::show(const std::string& text, std::function<void(int)> callback) {
  showMore("", text, gameText("uimessage_normalcancel"), gameText("uimessage_normalok"), std::move(callback));
}

void uimessagebox::showMore(const std::string& title, const std::string& text, const std::string& cancelText,
                            const std::string& okText, std::function<void(int)> callback,
                            std::optional<double> okSeconds, std::optional<double> cancelSeconds) {
  // The same one again is what a double tap asks.
  if (!IsShow())
    _lateTouch.clear();
  else if (text != _content)
    _lateTouch.expect();
  _titleText = title;
  _content = text;
  _cancelText = cancelText;
  _okText = okText;
  _funcCallback = std::move(callback);
  // Reset with each question, so tellClose() has to be called after show() or showMore().
  _bTellClose = false;
  // OK wins if both buttons have seconds: 5 for OK and 10 for cancel count down 5 on the OK
  // button.
  _bCountDownOK = okSeconds.value_or(0) > 0;
  _fCountDown = _bCountDownOK ? *okSeconds : std::max(0.0, cancelSeconds.value_or(0));
  showOrRedraw();
}

void uimessagebox::onShow() {
  _text_title->SetText(_titleText);
  _text_message->SetText(_content);
  _text_cancel->SetText(_cancelText);
  _text_ok->SetText(_okText);
  // A question without seconds must not inherit the countdown of the one it replaces.
  _countdown.stop();
  if (_fCountDown > 0)
    _countdown.start(
        _fCountDown, [this](double left) { update(left); }, nullptr, 0.5);
}

void uimessagebox::update(double left) {
  const int seconds = static_cast<int>(roundHalfUp(left));
  (_bCountDownOK ? _text_ok : _text_cancel)
      ->SetText(formatText("%s(%ds)", _bCountDownOK ? _okText : _cancelText, seconds));
  // The rounded figure decides: with 0.4 seconds left it is 0, and the box answers then.
  if (seconds == 0) answer(_bCountDownOK ? UIConstants::Answer_OK : UIConstants::Answer_Cancel);
}

void uimessagebox::answer(int result) {
  SetShow(false);
  // The member is emptied before the call. Clearing it afterwards would erase the callback of a
  // question asked from inside this one.
  if (const auto callback = std::exchange(_funcCallback, nullptr)) callback(result);
}

void uimessagebox::onbutton_ok(const UIObject&) {
  // After a different question has replaced a visible one, a tap may still be meant for the old
  // text. The countdown calls answer() directly and isn't held up by this.
  if (!_lateTouch.isExpected()) answer(UIConstants::Answer_OK);
}
void uimessagebox::onbutton_cancel(const UIObject&) { answer(UIConstants::Answer_Cancel); }
void uimessagebox::onbutton_close(const UIObject&) {
  answer(_bTellClose ? UIConstants::Answer_Close : UIConstants::Answer_Cancel);
}

}  // namespace zq
