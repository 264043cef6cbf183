// A notice with an OK button, which can close itself.
#pragma once

#include <optional>
#include <string>

#include "common/Timer.h"
#include "ui/uimessageboxconfirmauto.h"

namespace zq {

class uimessageboxconfirm final : public uimessageboxconfirmauto<uimessageboxconfirm> {
 public:
  // Without seconds the box stays until the player closes it.
  void show(const std::string& text, std::optional<double> seconds = std::nullopt);

  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void onbutton_ok(const UIObject&) override;
  void refresh();
  void update();

  std::string _strContent;
  double _fDuration = 0;  // 0 for ever
  double _fStartTime = 0;
  Timer _updateTimer;
};

}  // namespace zq
