// How a fight ended, and what it did to the player's standing. It is the only way off the arena map.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "arena/uiarenaendauto.h"
#include "common/Timer.h"
#include "ectype/DamageReport.h"
#include "ui/Countdown.h"

namespace zq {

struct ZQCsvArenagroup;

class uiarenaend final : public uiarenaendauto<uiarenaend> {
 public:
  // The new rank, score and group are ZQArena's.
  void show(bool success, int scoreBefore, std::int64_t addScore, std::int64_t addRank);
  void update();
  void refreshStats();

  bool IsNeeded() const override { return true; }
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  // Whose bar is filling.
  enum class PlayState { None, PreGroup, CurGroup };

  void onbutton_ok(const UIObject&) override;
  void onbutton_detail(const UIObject&) override;

  void _countUp(double gained);
  void _showScore(std::int64_t gained);
  void _refresh();
  // Answers the emblems of the next group, if a box shows them.
  UIObject _showGroup(int number, const ZQCsvArenagroup* next);
  // True when the bar is full.
  bool _fillBar(const ZQCsvArenagroup& group, double score, const UIObject& emblems);
  void _refreshStatsData();
  void _flushListItem(const UIObject& row, const DamageEntry& entry, bool enemy) const;

  bool _bSuccess = false;
  int _nInitScore = 0;
  std::int64_t _nAddScore = 0, _nAddRank = 0;
  const ZQCsvArenagroup *_preCsvGroup = nullptr, *_curCsvGroup = nullptr, *_nextCsvGroup = nullptr;
  bool _bRaiseGroup = false, _bNeedPlayAnim = false;

  PlayState _ePlayState = PlayState::None;
  double _nPlayAnimValue = 0;  // the tenth of the bar at which the emblem last pulsed
  double _fStartTime = 0;
  bool _bShowStats = false;
  std::optional<std::int64_t> _shownGain;
  Timer _updateTimer;
  Countdown _countdown{*this};

  std::vector<DamageEntry> _listMyStats, _listEnemyStats;
  std::int64_t _nMaxDamage = 0, _nMvpDamage = 0;
};

}  // namespace zq
