// The way out of a dungeon before its end.
#pragma once

#include "ectype/uiectypecontrolauto.h"

namespace zq {

class uiectypecontrol final : public uiectypecontrolauto<uiectypecontrol> {
 public:
  void onShow() override;

 private:
  void onbutton_ectypecontrol4(const UIObject&) override { askToQuit(); }
  void onbutton_ectypecontrol5(const UIObject&) override { askToQuit(); }
  static void askToQuit();
  static void onMessageBoxQuit(int result, int map);
};

}  // namespace zq
