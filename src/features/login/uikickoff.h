// Shown to a player who did nothing for too long: the connection is closed, and the buttons offer the way
// back. Without it he would stay in a world without a server, so only the login screen closes it.
#pragma once

#include "login/uikickoffauto.h"

namespace zq {

class uikickoff final : public uikickoffauto<uikickoff> {
 public:
  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_backtologin(const UIObject&) override;
};

}  // namespace zq
