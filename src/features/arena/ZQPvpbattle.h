#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPvpbattle final : public Singleton<ZQPvpbattle> {
 public:
  void reset();

  void onPvpBattleInfoNtfG2C(const PvpBattleInfoNtfG2C& msg);
  void onPvpEndNtfG2C(const PvpEndNtfG2C& msg);
};
