#pragma once

#include <utility>

#include "common/Singleton.h"
#include "network/protocol.enums.h"
#include "protocol/messages.h"

class ZQWildKillMonster final : public Singleton<ZQWildKillMonster> {
 public:
  void reset();
  // Seconds of multiple experience.
  double getLeftOpenTime() const;
  bool isShowButton() const;
  // The lowest and highest level of the player's hunting ground; 0 and 0 without one.
  static std::pair<int, int> getTeamLevelRange();
  double iLeftOpenTime = 0;  // the frame time at which it ends
  std::int64_t iLeftNotUseExp = 0;
  int eFrozenType = MultipleExpFrozenType::MultipleExp_Use;

  void onMultipleExpNtfG2C(const MultipleExpNtfG2C& msg);
  void onAddMultipleExpAckG2C(const AddMultipleExpAckG2C& msg);
  void onFrozenMultipleExpAckG2C(const FrozenMultipleExpAckG2C& msg);
};
