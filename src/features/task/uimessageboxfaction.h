// A choice between two buttons that the game server offers for a few seconds.
#pragma once

#include <string>

#include "task/uimessageboxfactionauto.h"
#include "ui/Countdown.h"

namespace zq {

class uimessageboxfaction final : public uimessageboxfactionauto<uimessageboxfaction> {
 public:
  void show(const std::string& text);

  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override;
  void choose(int button);

  std::string _strContent;
  Countdown _countdown{*this};
};

}  // namespace zq
