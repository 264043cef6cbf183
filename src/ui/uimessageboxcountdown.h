// A question that answers itself when its time is up. A new one replaces the old, whose callback is then
// never called.
#pragma once

#include <functional>
#include <string>

#include "ui/Countdown.h"
#include "ui/uimessageboxcountdownauto.h"

namespace zq {

class uimessageboxcountdown final : public uimessageboxcountdownauto<uimessageboxcountdown> {
 public:
  // The callback gets Answer_OK or Answer_Cancel of UIConstants after the box has gone: Answer_OK when the
  // time is up if `autoOK`. Once `holds` is false, the question is taken back.
  void showContent(const std::string& title, const std::string& text, double seconds,
                   std::function<void(int result)> callback, bool autoOK,
                   std::function<bool()> holds = nullptr);

  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override;
  void onbutton_close(const UIObject&) override;
  void answer(int result);

  std::string _title, _content;
  double _nCountdown = 0;
  std::function<void(int)> _funcCallback;
  std::function<bool()> _holds;
  bool _bAutoCloseOK = false;
  Countdown _countdown{*this, Countdown::Keeper::Player};
};

}  // namespace zq
