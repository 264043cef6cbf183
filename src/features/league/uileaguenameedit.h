// Gives the league another name.
#pragma once

#include "league/uileaguenameeditauto.h"

namespace zq {

// Closes on cancel or close, while confirming leaves it open; the cost is written anew at each
// opening.
class uileaguenameedit final : public uileaguenameeditauto<uileaguenameedit> {
 public:
  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }
  void onbutton_close(const UIObject&) override { SetShow(false); }
};

}  // namespace zq
