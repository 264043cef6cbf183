// Who has hurt the boss most in whose area the player stands.
#pragma once

#include "league/uileaguewarectypeauto.h"

namespace zq {

class uileaguewarectype final : public uileaguewarectypeauto<uileaguewarectype> {
 public:
  void refresh();
  void onShow() override { _showInfo(false); }

 private:
  void onbutton_bossinfo(const UIObject&) override { _showInfo(!_bShowInfo); }
  void onbutton_close(const UIObject&) override { _showInfo(false); }
  void onbutton_close_2(const UIObject&) override { _showInfo(false); }

  void _showInfo(bool show);

  bool _bShowInfo = false;
};

}  // namespace zq
