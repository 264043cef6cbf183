// Counts down while the server looks for a team of the other faction.
#pragma once

#include "activity/uiwhitebossmatchingauto.h"
#include "ui/Countdown.h"

namespace zq {

class uiwhitebossmatching final : public uiwhitebossmatchingauto<uiwhitebossmatching> {
 public:
  void onShow() override;

 private:
  void onbutton_cancel(const UIObject&) override;

  Countdown _countdown{*this};
};

}  // namespace zq
