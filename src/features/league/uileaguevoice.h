// Starts and stops the management of the league's voice chat.
#pragma once

#include "league/uileaguevoiceauto.h"
#include "ui/Countdown.h"

namespace zq {

class uileaguevoice final : public uileaguevoiceauto<uileaguevoice> {
 public:
  void refresh();
  void onShow() override { refresh(); }

 private:
  void manage(int open);
  void onbutton_manageopen(const UIObject&) override { manage(1); }
  void onbutton_manageclose(const UIObject&) override { manage(0); }
  void onbutton_close(const UIObject&) override { SetShow(false); }

  Countdown _timeid{*this};
};

}  // namespace zq
