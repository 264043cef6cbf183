// A question whose text ends with the seconds left. It answers Answer_Cancel when they have passed; a new
// question replaces the old, whose callback is then never called.
#pragma once

#include <functional>
#include <string>

#include "ui/Countdown.h"
#include "ui/uimessageboxspecialauto.h"

namespace zq {

class uimessageboxspecial final : public uimessageboxspecialauto<uimessageboxspecial> {
 public:
  // The callback gets Answer_OK or Answer_Cancel of UIConstants after the box has gone.
  void show(const std::string& text, std::function<void(int result)> callback, double seconds);

  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override;
  void answer(int result);

  std::string _content;
  std::function<void(int)> _funcCallback;
  double _seconds = 0;
  Countdown _countdown{*this};
};

}  // namespace zq
