// The teams of a fight as two lists. No map shows it at present.
#pragma once

#include "arena/ArenaFight.h"
#include "arena/uimatfbbattleauto.h"
#include "common/Timer.h"

namespace zq {

class uimatfbbattle final : public uimatfbbattleauto<uimatfbbattle> {
 public:
  void update();
  void onShow() override;
  void onHide() override { _updateTimer.stop(); }

 private:
  static void _fillSide(const UIObject& list, const UIObject& name, const ArenaSide& side);
  static void _showHP(const UIObject& list, const ArenaSide& side);

  ArenaSide _mySide, _enemySide;
  Timer _updateTimer;
};

}  // namespace zq
