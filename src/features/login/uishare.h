// The player's role to be shown to friends: a picture of the screen for the phone's share service.
#pragma once

#include "common/Timer.h"
#include "login/uishareauto.h"

namespace zq {

class uishare final : public uishareauto<uishare> {
 public:
  void show();

 private:
  void onShow() override { refresh(); }
  void onHide() override;
  void onbutton_share(const UIObject&) override;
  void refresh();
  void share();

  Timer _delayTimer;
};

}  // namespace zq
