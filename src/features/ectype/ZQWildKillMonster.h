#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQWildKillMonster final : public Singleton<ZQWildKillMonster> {
 public:
  void reset();

  void onMultipleExpNtfG2C(const MultipleExpNtfG2C& msg);
  void onAddMultipleExpAckG2C(const AddMultipleExpAckG2C& msg);
  void onFrozenMultipleExpAckG2C(const FrozenMultipleExpAckG2C& msg);
};
