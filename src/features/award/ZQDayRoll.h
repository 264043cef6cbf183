#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQDayRoll final : public Singleton<ZQDayRoll> {
 public:
  void reset();
  bool getRedpoint();

  void onDayRollInfoNtfG2C(const DayRollInfoNtfG2C& msg);
  void onDayRollAckG2C(const DayRollAckG2C& msg);
};
