// How a battle for the white boss has ended. After some seconds it takes the player out of it.
#pragma once

#include "activity/uiwhitemapbossdeadauto.h"
#include "ui/Countdown.h"

namespace zq {

class uiwhitemapbossdead final : public uiwhitemapbossdeadauto<uiwhitemapbossdead> {
 public:
  void show(bool win, int leagueScore);
  void refresh();
  bool IsNeeded() const override { return true; }
  void onShow() override;

 private:
  void onbutton_leave(const UIObject& = {}) override;

  bool bWin = false;
  int nLeagueScore = 0;
  Countdown _countdown{*this};
};

}  // namespace zq
