// Paying to shorten the work on a building, by one of four grades on a slider.
#pragma once

#include "league/uileaguespeedupauto.h"

namespace zq {

class uileaguespeedup final : public uileaguespeedupauto<uileaguespeedup> {
 public:
  void show(int building, int level, int leagueLevel, std::int64_t completetm);
  void onShow() override { refresh(); }
  void refresh();

 private:
  void onInit() override;
  void onbutton_close_speedup(const UIObject&) override { SetShow(false); }
  void onbutton_speedup(const UIObject&) override;
  void onslider_speed();
  void selectGrade(int grade);

  int _iId = 0, _iLevel = 0, _iLeagueLevel = 0;
  std::int64_t _iCompletetm = 0;
  int _grade = 0;
};

}  // namespace zq
