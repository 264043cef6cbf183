/*
 * Keeps a question with its time limit and starts the countdown when the box is drawn. The buttons
 * and the end of the time meet in answer(), which hides the box and then reports; closing counts
 * as cancelling.
 */
#include "ui/uimessageboxcountdown.h"

#include "core/ZQCommon.h"
#include "ui/ui.enums.h"

namespace zq {

void uimessageboxcountdown::showContent(const std::string& title, const std::string& text, double seconds,
                                        std::function<void(int)> callback, bool autoOK,
                                        std::function<bool()> holds) {
  _title = title;
  _content = text;
  _nCountdown = seconds;
  _funcCallback = std::move(callback);
  _holds = std::move(holds);
  _bAutoCloseOK = autoOK;
  showOrRedraw();
}

void uimessageboxcountdown::onShow() {
  _text_title->SetText(_title);
  _text_message->SetText(_content);
  _countdown.start(
      _nCountdown,
      [this](double left) {
        // Checked on each tick, before the time is drawn. Hiding the box here goes past answer(),
        // so the callback isn't told.
        if (_holds && !_holds()) return SetShow(false);
        // Rounded up, so that 0.2 seconds left still count as 1.
        _text_lefttime->SetPureText(ZQCommon::getTimeStr(std::ceil(left)));
      },
      [this] { answer(_bAutoCloseOK ? UIConstants::Answer_OK : UIConstants::Answer_Cancel); });
}

void uimessageboxcountdown::answer(int result) {
  SetShow(false);
  // Taken out of the member before the call: the callback may ask again, and its new callback must
  // not be cleared. A second answer to the same question finds nothing to call.
  if (const auto callback = std::exchange(_funcCallback, nullptr)) callback(result);
}

void uimessageboxcountdown::onbutton_ok(const UIObject&) { answer(UIConstants::Answer_OK); }
void uimessageboxcountdown::onbutton_cancel(const UIObject&) { answer(UIConstants::Answer_Cancel); }
void uimessageboxcountdown::onbutton_close(const UIObject&) { answer(UIConstants::Answer_Cancel); }

}  // namespace zq
