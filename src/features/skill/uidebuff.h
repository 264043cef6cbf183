// What holds the player now (silence, stun, frost, a knock-down), a line for each kind, the shortest first.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "common/Timer.h"
#include "skill/uidebuffauto.h"

namespace zq {

struct ZQCsvStatus;

class uidebuff final : public uidebuffauto<uidebuff> {
 public:
  // The player's buffs have changed: it shows, redraws or hides itself.
  void show();

  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  enum Kind { None, Silent, Dizzy, Frozen, KnockDown, Kinds };
  static Kind kindOf(const ZQCsvStatus& status);
  Kind _getShowType(int status) const;
  static bool _sortByDuration(int a, int b);
  void refresh();
  void update();

  std::array<std::optional<int>, Kinds> _dicShowBuffs;  // the status that lasts longest, of each kind
  std::vector<int> _listShowBuffs;
  Timer _updateTimer;
};

}  // namespace zq
