// What holds the player now (silence, stun, frost, a knock-down), a line for each kind, the shortest first.
#pragma once

#include <vector>

#include "common/Timer.h"
#include "skill/uidebuffauto.h"

struct ZQCsvStatus;

class uidebuff final : public uidebuffauto<uidebuff> {
 public:
  // The player's buffs have changed: it shows, redraws or hides itself.
  void show();

  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  enum Kind { None, Silent, Dizzy, Frozen, KnockDown };
  struct Line {
    Kind kind;
    int status;
    double left;  // when it was chosen
  };
  static Kind _getShowType(const ZQCsvStatus& status);
  void refresh();
  void update();

  std::vector<Line> _listShowBuffs;
  Timer _updateTimer;
};
