// The scores of a battle for the white boss, and the time that is left of it.
#pragma once

#include "activity/uiwhitebossscoreboardauto.h"
#include "common/Timer.h"

namespace zq {

class uiwhitebossscoreboard final : public uiwhitebossscoreboardauto<uiwhitebossscoreboard> {
 public:
  // Each for faction A, then for faction B.
  void show(int score1, int score2, int monsters1, int monsters2, int players1, int players2);
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  void refresh();
  void update();

  int _nScore1 = 0, _nScore2 = 0;
  int _nKillMonsterScore1 = 0, _nKillMonsterScore2 = 0, _nKillPlayerScore1 = 0, _nKillPlayerScore2 = 0;
  Timer _updateTimer;
};

}  // namespace zq
