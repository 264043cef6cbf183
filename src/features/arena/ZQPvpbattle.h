// What the server tells of a battlefield: two sides fight over four towers and two bases.
#pragma once

#include "common/Singleton.h"
#include "protocol/other_protocol.h"

namespace zq {

class ZQPvpbattle final : public Singleton<ZQPvpbattle> {
 public:
  void reset();

  void onPvpBattleInfoNtfG2C(const PvpBattleInfoNtfG2C& msg);
  void onPvpEndNtfG2C(const PvpEndNtfG2C& msg);

  // A notice carries only what has changed: this is the sum of the running battle's.
  PvpBattleInfoNtfG2C msgPvpBattleInfo = noRecord;
  PvpEndNtfG2C msgPvpEnd = noRecord;
};

}  // namespace zq
