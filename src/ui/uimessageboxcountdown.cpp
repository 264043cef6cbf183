#include "ui/uimessageboxcountdown.h"

#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "ui/ui.enums.h"

void uimessageboxcountdown::showContent(const std::optional<std::string>& title,
                                        const std::optional<std::string>& text, double seconds,
                                        std::function<void(int)> callback, bool autoOK) {
  _title = title;
  _content = text;
  _nCountdown = seconds;
  _funcCallback = std::move(callback);
  _bAutoCloseOK = autoOK;
  IsShow() ? refresh() : SetShow(true);
}

void uimessageboxcountdown::onShow() {
  _updateTimer.repeat(1, [this] { update(); });
  refresh();
}

void uimessageboxcountdown::refresh() {
  if (_title) _text_title->SetText(*_title);
  if (_content) _text_message->SetText(*_content);
  _fEndTime = ZQGameClient::Instance().getTime() + _nCountdown;
  _delayCloseTimer.once(_nCountdown,
                        [this] { answer(_bAutoCloseOK ? UIConstants::MB_OK : UIConstants::MB_CANCEL); });
  update();
}

void uimessageboxcountdown::update() {
  const double left = std::max(0.0, _fEndTime - ZQGameClient::Instance().getTime());
  _text_lefttime->SetPureText(ZQCommon::getTimeStr(std::ceil(left)));
}

void uimessageboxcountdown::onHide() {
  _updateTimer.stop();
  _delayCloseTimer.stop();
}

void uimessageboxcountdown::answer(int result) {
  SetShow(false);
  if (const auto callback = std::exchange(_funcCallback, nullptr)) callback(result);
}

void uimessageboxcountdown::onbutton_ok(const UIObject&) { answer(UIConstants::MB_OK); }
void uimessageboxcountdown::onbutton_cancel(const UIObject&) { answer(UIConstants::MB_CANCEL); }
void uimessageboxcountdown::onbutton_close(const UIObject&) { answer(UIConstants::MB_CANCEL); }
