// The ladder: the player's standing, and whom they may challenge.
#pragma once

#include <optional>
#include <vector>

#include "arena/uiarenaauto.h"
#include "common/Timer.h"
#include "protocol/arena_define.h"

namespace zq {

struct ZQCsvArenagroup;

class uiarena final : public uiarenaauto<uiarena> {
 public:
  void show();
  // Without `rebuild` the rows that stand are left alone.
  void refresh(bool rebuild = false);
  void refreshInfo();
  void refreshLeftTime();
  void refreshOpps(bool rebuild = false);
  void update();

  void onShow() override;
  void onHide() override;

 private:
  struct Opponent {
    ArenaTeamData team;
    bool matched;  // may be challenged; the others are the ladder's top
  };

  void onbutton_more(const UIObject&) override { _showMore(true); }
  void onbutton_ok(const UIObject&) override { _showMore(false); }
  void onbutton_ok2(const UIObject&) override { _showMore(false); }
  void onbutton_shop(const UIObject&) override;
  void onbutton_addtimes(const UIObject&) override;
  void onbutton_history(const UIObject&) override;
  void onbutton_refresh(const UIObject&) override;

  void _showRequirement(const ZQCsvArenagroup* group);
  void _showMore(bool show);
  void _addNextOpponent();
  static void _fillOpponent(const UIObject& row, const Opponent& opponent);

  std::vector<Opponent> _listDatas;
  std::size_t _nCurOppIndex = 0;  // rows so far: the list builds itself one at a time
  bool _bCanRefresh = false;
  std::optional<int> _shownSeconds;  // on the refresh button; -1 for none
  Timer _updateTimer;
};

}  // namespace zq
