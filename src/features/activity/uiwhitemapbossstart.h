// The last seconds before a battle for the white boss.
#pragma once

#include "activity/uiwhitemapbossstartauto.h"
#include "ui/Countdown.h"

namespace zq {

class uiwhitemapbossstart final : public uiwhitemapbossstartauto<uiwhitemapbossstart> {
 public:
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  Countdown _countdown{*this};
};

}  // namespace zq
