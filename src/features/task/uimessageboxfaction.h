// A choice between two buttons that the game server offers for a few seconds.
#pragma once

#include <string>

#include "common/Timer.h"
#include "task/uimessageboxfactionauto.h"

namespace zq {

class uimessageboxfaction final : public uimessageboxfactionauto<uimessageboxfaction> {
 public:
  void show(const std::string& text);

  void onShow() override { refresh(); }
  void onHide() override { _updateTimer.stop(); }

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override;
  void refresh();
  void update();
  void choose(int button);

  std::string _strContent;
  double _fStartTime = 0;
  Timer _updateTimer;
};

}  // namespace zq
