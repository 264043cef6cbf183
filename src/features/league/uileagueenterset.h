// The league's entry level.
#pragma once

#include "league/uileagueentersetauto.h"

namespace zq {

// Steps change only this window's copy of the level. onbutton_ok() sends it, closing drops it, and
// onShow() starts again from the league's value.
class uileagueenterset final : public uileagueentersetauto<uileagueenterset> {
 public:
  void onShow() override;

 private:
  void showLevel(int level);
  void onbutton_sub(const UIObject&) override;
  void onbutton_add(const UIObject&) override;
  void onbutton_ok(const UIObject&) override;
  void onbutton_close(const UIObject&) override { SetShow(false); }

  int _level = 0;
};

}  // namespace zq
