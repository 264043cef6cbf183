// A notice with an OK button, which can close itself.
#pragma once

#include <optional>
#include <string>

#include "ui/Countdown.h"
#include "ui/uimessageboxconfirmauto.h"

namespace zq {

class uimessageboxconfirm final : public uimessageboxconfirmauto<uimessageboxconfirm> {
 public:
  // Without seconds the box stays until the player closes it.
  void show(const std::string& text, std::optional<double> seconds = std::nullopt);

  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;

  std::string _strContent;
  double _fDuration = 0;  // 0 for ever
  Countdown _countdown{*this};
};

}  // namespace zq
