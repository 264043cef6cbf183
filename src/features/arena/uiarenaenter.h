// The last screen before a challenge: the player arranges their team.
#pragma once

#include "arena/ZQArena.h"
#include "arena/uiarenaenterauto.h"

namespace zq {

class uiarenaenter final : public uiarenaenterauto<uiarenaenter> {
 public:
  void show(std::int64_t playerid);
  // The server's formation takes the place of what was swapped here.
  void refreshSquare();

  void onShow() override;
  void onHide() override { _sendChanges(); }

 private:
  void onbutton_start(const UIObject&) override;
  void onbutton_change(const UIObject&) override;
  void onbutton_pet(const UIObject&) override;
  void onbutton_gray(const UIObject&) override { _choose(0); }

  // Positions count from 1. Null for one that the formation lacks.
  ArenaFighter* _fighterAt(int position);
  void _drawPositions();
  void _onPosition(int position);
  void _choose(int position);
  void _sendChanges();

  std::int64_t _challengePlayerID = 0;
  ArenaFormation _tempArenaPosition;
  int _selectPosIndex = 0;  // the first of a swap
  bool _bHasChangePos = false;
};

}  // namespace zq
