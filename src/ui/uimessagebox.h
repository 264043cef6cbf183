// The question box of every feature. It holds one question: a new one replaces the old, whose callback is
// then never called. The box is gone when the callback runs, which may therefore ask the next question.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "core/LateTouch.h"
#include "ui/Countdown.h"
#include "ui/uimessageboxauto.h"

namespace zq {

class uimessagebox final : public uimessageboxauto<uimessagebox> {
 public:
  // The callback gets Answer_OK or Answer_Cancel of UIConstants.
  void show(const std::string& text, std::function<void(int result)> callback = nullptr);
  // With seconds for one of the buttons, the box answers as that button when they have passed.
  void showMore(const std::string& title, const std::string& text, const std::string& cancelText,
                const std::string& okText, std::function<void(int result)> callback,
                std::optional<double> okSeconds = std::nullopt,
                std::optional<double> cancelSeconds = std::nullopt);
  // For the question just asked, where cancel is a deed of its own: the close button answers Answer_Close.
  void tellClose() { _bTellClose = true; }

  bool IsPersist() const override { return true; }
  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override;
  void onbutton_close(const UIObject&) override;
  void update(double left);
  void answer(int result);

  std::string _titleText, _content, _cancelText, _okText;
  std::function<void(int)> _funcCallback;
  double _fCountDown = 0;  // 0 for none
  bool _bCountDownOK = false, _bTellClose = false;
  LateTouch _lateTouch;
  Countdown _countdown{*this, Countdown::Keeper::Player};
};

}  // namespace zq
