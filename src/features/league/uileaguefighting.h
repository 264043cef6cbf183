// How the fight stands. The war map's UI mode shows it.
#pragma once

#include "league/uileaguefightend.h"
#include "league/uileaguefightingauto.h"
#include "ui/Countdown.h"

namespace zq {

class uileaguefighting final : public uileaguefightingauto<uileaguefighting> {
 public:
  // Not again beside the result.
  void show() {
    if (!uileaguefightend::Instance().IsShow()) showOrRedraw();
  }
  void refresh();
  // A pvp side has held the goal for so many marks.
  void refreshOccupy(bool grabbing, int side, int grab);
  void onShow() override { refresh(); }
  // The next fight begins with a free goal.
  void onHide() override { _group_goaloccupy->SetActive(false); }

 private:
  Countdown _timer{*this};
};

}  // namespace zq
